// The development server hands on what the application asks its backends, and the two scripts that the hosting writes.
const simulator = { target: `http://127.0.0.1:${process.env.SIMULATOR_PORT}`, xfwd: true };

export default {
  '^/(?!en(/|$))': simulator,
  '^/en/(config|host-metadata)\\.js': simulator,
};
