import type { Fn } from '#engine';
import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import { AppConfig } from '../app/AppConfig.ts';
import { HttpRequest, plainText, type ResponseKind } from './HttpRequest.ts';

/** Calls back with the body and the address, or the error callback with what went wrong. */
export function httpGet(
  url: string,
  callBack?: Fn | null,
  callThis?: unknown,
  errorCallBack?: Fn | null,
  errorThis?: unknown,
  responseType?: ResponseKind,
): void {
  Object.assign(new HttpRequest(), { callBack, callThis, errorCallBack, errorThis }).send(
    url,
    null,
    responseType,
  );
}

/** Sends the record as a form. */
export function httpPost(
  url: string,
  data: object | null,
  callBack?: Fn | null,
  callThis?: unknown,
  errorCallBack?: Fn | null,
  errorThis?: unknown,
  responseType?: ResponseKind,
  headers?: Record<string, string> | null,
): void {
  const request = Object.assign(new HttpRequest(), { callBack, callThis, errorCallBack, errorThis });
  request.type = HttpRequest.POST;
  request.send(url, data, responseType, headers);
}

/** Fetches a long text. The address names the label that asks and the time of its request, for the callback. */
export function httpStrPhpGet(
  id: string,
  hashCode: number,
  setTm: number,
  callBack: Fn,
  callThis?: unknown,
  errorCallBack?: Fn,
): void {
  const root = js_gameVars.isFlag ? 'res/mainResource/config/' : 'resource/config/';
  const folder = AppConfig.lan ? 'longTextFY/' : 'longText/';
  const query = `strId=${id}&hashCode=${hashCode}&setTm=${setTm}`;
  httpGet(
    `${js_gameVars.cdnUrl ?? ''}${root}${folder}${id}.json?${query}`,
    callBack,
    callThis,
    errorCallBack,
  );
}

/**
 * Signed request to the studio's back end. The signature is a hash of the values, sorted by name, and of `signKey`: the
 * service's secret from `js_gameVars.signKeys`. Without `signKey` the request isn't signed.
 */
export function httpPhpGet(
  url: string,
  data: object | null,
  signKey?: string | null,
  callBack?: Fn | null,
  callThis?: unknown,
  errorCallBack?: Fn | null,
  errorThis?: unknown,
): void {
  const relayed = !!js_gameVars.useTest;
  let signed = '';
  const query: string[] = [];
  for (const key of Object.keys(data ?? {}).sort()) {
    const value = plainText((data as Record<string, unknown>)[key]);
    const encoded = encodeURIComponent(value);
    if (signKey) signed += relayed ? encoded : value;
    query.push(`${key}=${encoded}`);
  }
  if (data && signKey && !relayed) query.push(`sign=${bytesToHex(md5(utf8ToBytes(signed + signKey)))}`);
  let address = query.length ? `${url}?${query.join('&')}` : url;
  if (relayed) {
    // The relay signs in place of the client.
    address = `${AppConfig.phpurl}zcom/transfer.php?url=${encodeURIComponent(address)}&cont=${signed}&keyTp=1`;
  }
  httpGet(address, callBack, callThis, errorCallBack, errorThis);
}
