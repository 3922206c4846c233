import { modelName, osBuildId } from 'expo-device';

/** The phone's model and the build of its system. */
export const deviceBuild = { model: modelName ?? '', id: osBuildId ?? '' };
