import { buildPhones } from './buildPhones.ts';

await buildPhones();
console.log('The apps for both phones are built');
