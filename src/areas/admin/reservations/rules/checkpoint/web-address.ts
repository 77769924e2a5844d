/** Whether people have typed where something is on the web. Scripts, files and the like are nowhere. */
export function isOnWeb(text = ''): boolean {
  const address = addScheme(text)
  return /^https?:\/\/[^\s/]+\S*$/i.test(address) && URL.canParse(address)
}

/** What people have typed, with the scheme that they left out, and nothing else changed. */
export function addScheme(text: string, scheme: 'http' | 'https' = 'https'): string {
  const typed = text.trim()
  // A port isn't what follows a scheme.
  return !typed || /^[a-z][a-z\d+.-]*:(?!\d)/i.test(typed) ? typed : `${scheme}://${typed}`
}
