import { buildEnvironment } from '../environments/buildEnvironment';

// The page brings the settings of the build along.
const settings = document.createElement('script');
settings.type = 'application/json';
settings.id = 'environment';
settings.textContent = JSON.stringify(buildEnvironment('dev'));
document.head.append(settings);
