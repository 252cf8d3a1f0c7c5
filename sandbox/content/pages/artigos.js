/** Says below an article's heading how long it takes to read. */
(() => {
  const line = document.querySelector('.reading-time');
  if (line) {
    const words = line.parentElement.textContent.trim().split(/\s+/).length;
    line.textContent = `${Math.max(1, Math.round(words / 200))} min de leitura`;
  }
})();
