// Bundles the kit's pages, for looking at single components: npx tsx e2e/kit/build.ts [folder]
// Serve the folder as the sandbox's `webRoot` and open /?show=states.
import { bundleForBrowser } from '../../scripts/webBundle'

void bundleForBrowser('e2e/kit/index.tsx', process.argv[2] ?? 'dist/kit')
