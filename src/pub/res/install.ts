import { resources } from '#engine';
import { NetWorkSystem } from '../net/NetWorkSystem.ts';
import { BinaryProcessor, JsonProcessor, TextProcessor } from './processors.ts';
import { transResourceMap } from './transResourceMap.ts';
import { verControl } from './VersionController.ts';

// Sets up the engine's resource manager when the shared library is loaded.
resources.readMap = transResourceMap;
resources.setProcessor('json', new JsonProcessor());
resources.setProcessor('bin', new BinaryProcessor());
resources.setProcessor('text', new TextProcessor());
void resources.setVersions(verControl);
resources.placeOf = (name) => verControl.getFileUrl(name) || name;
resources.priorityOf = ({ name, url }) => {
  if (js_gameVars.noPriority) return 0;
  // A map is plain without its small overview. Its ground comes before the figures of the fights that were and will be.
  if (name.includes('/map/')) return name.includes('overview') ? 0 : -2;
  return url.includes('assets/ui') ? -1 : -3;
};

// The message layouts are read once, so their file is freed at once.
NetWorkSystem.takeLoaded = () => {
  const layouts = resources.getRes('netParam_json');
  if (layouts) resources.destroy('netParam_json');
  return layouts;
};
