import { join } from 'node:path';
import { type ConfigPlugin, IOSConfig, withDangerousMod, withXcodeProject } from 'expo/config-plugins';
import { PACKAGED_PAGES, writePackagedPages } from './writePackagedPages.ts';

/** Has `expo prebuild` put the chart page and the licences into Android's assets and Xcode's resources. */
const withPackagedPages: ConfigPlugin = (config) => {
  const withAndroid = withDangerousMod(config, [
    'android',
    async (mod) => {
      await writePackagedPages(join(mod.modRequest.platformProjectRoot, 'app/src/main/assets'));
      return mod;
    },
  ]);
  return withXcodeProject(withAndroid, async (mod) => {
    const { platformProjectRoot, projectName = '' } = mod.modRequest;
    await writePackagedPages(join(platformProjectRoot, projectName));
    IOSConfig.XcodeUtils.addResourceFileToGroup({
      filepath: join(projectName, PACKAGED_PAGES),
      groupName: projectName,
      project: mod.modResults,
      isBuildFile: true,
    });
    return mod;
  });
};

export default withPackagedPages;
