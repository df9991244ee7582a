import { resources } from '#engine';
import { NetWorkSystem } from '../net/NetWorkSystem.ts';
import { BinaryProcessor, JsonProcessor, TextProcessor } from './processors.ts';
import { Priority } from './priorities.ts';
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
  if (name.includes('/map/')) return name.includes('overview') ? Priority.overview : Priority.ground;
  return url.includes('assets/ui') ? Priority.interface : Priority.figures;
};

// The message layouts are read once, so their file is freed at once.
NetWorkSystem.takeLoaded = () => {
  const layouts = resources.getRes('netParam_json');
  if (layouts) resources.destroy('netParam_json');
  return layouts;
};
