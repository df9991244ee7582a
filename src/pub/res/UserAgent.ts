/** The device, for reports. */
export interface DeviceRecord {
  device_type?: string;
  device_os?: string;
  /** The maker, if the model's name begins with it. */
  factory?: string;
  model?: string;
}

export class UserAgent {
  /** Phones and tablets, also those that call themselves desktops. */
  static get isMobile(): boolean {
    const { userAgent = '', maxTouchPoints = 0 } = globalThis.navigator ?? {};
    return (
      /mobile|android|iphone|ipad|ipod/i.test(userAgent) ||
      (/Macintosh/.test(userAgent) && maxTouchPoints > 1)
    );
  }

  /**
   * Android is tried before the desktops, because an agent that begins "(Linux; Android 10" also
   * matches the desktop pattern and would count as a pc. The result is null if no pattern matches.
   */
  static getUA(agent = globalThis.navigator?.userAgent ?? ''): DeviceRecord | null {
    // The model is the last field before the bracket, without its build and "wv"; fields between
    // it and the version are skipped. "Android 10; Abc Note 8 Build/QKQ1; wv)" gives "10" and "Abc
    // Note 8".
    const android = /Android ([\d.]+)(?:;[^;)]*)*?; ([^;)]+?)(?: Build\/[^;)]*)?(?:; wv)?\)/.exec(agent);
    if (android) {
      const model = android[2]!.trim();
      const factory = /^([A-Za-z]+) \S/.exec(model)?.[1];
      return { device_type: 'phone', device_os: `Android ${android[1]}`, factory, model };
    }
    const ios = /\((iPhone|iPad|iPod).*? OS ([\d_]+) like/.exec(agent);
    if (ios) {
      const device_type = ios[1] === 'iPad' ? 'tablet' : 'phone';
      return {
        device_type,
        device_os: `iOS ${ios[2]!.replaceAll('_', '.')}`,
        factory: 'Apple',
        model: ios[1],
      };
    }
    const desktop = /\((Windows NT [\d.]+|Macintosh|X11|Linux)/.exec(agent);
    return desktop ? { device_type: 'pc', device_os: desktop[1] } : null;
  }
}
