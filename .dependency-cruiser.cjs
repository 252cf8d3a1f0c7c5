/** What a file may import. Types are free. */
module.exports = {
  forbidden: [
    // With standalone components each circle is an `undefined` at start-up.
    { name: 'no-circle', severity: 'error', from: {}, to: { circular: true } },
    {
      // Except who is signed in, and whether the visit has come from the e-sport section.
      name: 'shared-knows-no-feature',
      severity: 'error',
      from: { path: '^src/modules/shared/', pathNot: '[.]spec[.]ts$' },
      to: { path: '^src/modules/', pathNot: '^src/modules/(shared|core|user-manager|esport)/' },
    },
    {
      name: 'core-knows-only-the-user',
      severity: 'error',
      from: { path: '^src/modules/core/', pathNot: '[.]spec[.]ts$' },
      to: { path: '^src/modules/', pathNot: '^src/modules/(shared|core|user-manager)/' },
    },
    {
      name: 'nobody-knows-the-frame',
      severity: 'error',
      from: { path: '^src/modules/', pathNot: '[.]spec[.]ts$' },
      to: { path: '^src/mobile-app/' },
    },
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
