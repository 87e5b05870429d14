// Runs before "npm start", "npm test" and "npm run build" on whatever Node the machine has: installs what the lock file
// names and node_modules lacks. All that follows runs on the Node that is installed here.
import { execSync, spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

const packages = (file) => {
  try {
    return JSON.parse(readFileSync(file, 'utf8')).packages;
  } catch {
    return {};
  }
};

const wanted = packages('package-lock.json');
const installed = packages('node_modules/.package-lock.json');
const missing = Object.keys(wanted).filter(
  (path) => path && !wanted[path].optional && wanted[path].version !== installed[path]?.version,
);
if (missing.length) {
  console.log('Installing packages');
  // On servers npm leaves out what builds the application, unless it is asked for.
  const { status } = spawnSync('npm ci --include=dev --loglevel=error', { stdio: 'inherit', shell: true });
  if (status !== 0) process.exit(status ?? 1);
}

// Git takes merge drivers only from a clone's own configuration.
try {
  execSync('git config merge.messages.driver "node scripts/merge-messages.js %O %A %B"', { stdio: 'ignore' });
} catch {
  // A copy without git has nothing to merge.
}
