import { serveOneJob } from '../workerJob.ts';
import { zipParts } from './zipParts.ts';

serveOneJob(zipParts);
