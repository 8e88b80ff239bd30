// During `npm run dev` the sandbox has its own port and serves its own settings.
document.write(`<script src="http://${location.hostname}:8080/settings.js"></` + 'script>')

// An error in one of the first files stops the app before it can show errors itself.
addEventListener(
  'error',
  async ({ message, target }) => {
    const brand = document.getElementById('brand')
    if (!brand || !(message || target.src?.includes('.bundle?'))) return
    const text = message ?? (await (await fetch(target.src)).json()).message
    brand.textContent = text.split('\n')[0]
  },
  true,
)
