const { everyRoomHasItsFloor, nobodyLooksUp } = require('./scripts/house.cjs');

/** What a file may import. Types are free. */
module.exports = {
  forbidden: [
    // With standalone components each circle is an `undefined` at start-up.
    { name: 'no-circle', severity: 'error', from: {}, to: { circular: true } },
    ...nobodyLooksUp,
    everyRoomHasItsFloor,
    {
      name: 'tests-stay-outside',
      severity: 'error',
      from: { path: '^src', pathNot: '[.]spec[.]ts$|^src/testing' },
      to: { path: '^(sandbox|editions|e2e|bench)/' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    exclude: { path: 'node_modules' },
    tsPreCompilationDeps: false,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.js'] },
  },
};
