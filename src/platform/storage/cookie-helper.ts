let attributes = ''

/** Records that the organisation's sign-in pages share with the client. */
export const cookieHelper = {
  /** For every later change: the domain (none for this host alone), and whether cookies outlive the browser's session. */
  initialize(domain?: string, isLasting = false): void {
    attributes = [domain && `domain=${domain}`, isLasting && 'max-age=31536000'].filter(Boolean).join(';')
  },

  setObject: (name: string, record: object): void =>
    write(name, encodeURIComponent(JSON.stringify(record)), attributes),

  /** Nothing when there is none, or when it isn't a record. */
  getObject(name: string): Record<string, unknown> | undefined {
    const text = document.cookie.split('; ').find((one) => one.startsWith(`${name}=`))
    try {
      const record = JSON.parse(decodeURIComponent(text?.slice(name.length + 1) ?? ''))
      return typeof record === 'object' && record !== null ? record : undefined
    } catch {
      return undefined
    }
  },

  removeItem: (name: string): void => write(name, '', `${attributes};max-age=0`),
}

function write(name: string, value: string, others: string): void {
  const secure = window.location.protocol === 'https:' ? ';secure' : ''
  document.cookie = `${name}=${value};path=/;samesite=lax;${others}${secure}`
}
