/** The browser for the tests: what CHROMIUM names, else the first on PATH, else playwright's own. */
export function findChromium(): Promise<string | undefined>
