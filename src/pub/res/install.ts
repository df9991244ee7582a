import { LAZY, resources } from '#engine';
import { NetWorkSystem } from '../net/NetWorkSystem.ts';
import { BinaryProcessor, JsonProcessor, TextProcessor } from './processors.ts';
import { transResourceMap } from './transResourceMap.ts';
import { verControl } from './VersionController.ts';

// What the engine's resource manager learns as soon as the shared library is there.
resources.readMap = transResourceMap;
resources.setProcessor('json', new JsonProcessor());
resources.setProcessor('bin', new BinaryProcessor());
resources.setProcessor('text', new TextProcessor());
void resources.setVersions(verControl);
resources.placeOf = (name) => verControl.getFileUrl(name) || name;
// Pictures of the interface come before all else that is asked for by itself.
resources.priorityOf = ({ url }) => (!js_gameVars.noPriority && url.includes('assets/ui') ? -1 : LAZY);

// The message layouts are read once, so their file is freed at once.
NetWorkSystem.takeLoaded = () => {
  const layouts = resources.getRes('netParam_json');
  if (layouts) resources.destroy('netParam_json');
  return layouts;
};
