// Loaded before every command, so it has to run on any Node.js, however old.
var parts = process.versions.node.split('.').map(Number);
if (parts[0] < 20 || (parts[0] === 20 && parts[1] < 19) || (parts[0] === 22 && parts[1] < 12)) {
  console.error('Korvano needs Node.js 20.19, 22.12 or newer; this is ' + process.versions.node + '.');
  process.exit(1);
}
