/** What somebody has filled in on a page of the instance's own. */
export const readForm = async (request: Request): Promise<Partial<Record<string, string>>> =>
  Object.fromEntries(new URLSearchParams(await request.text()))

/** Leads on to another page, also after a form has been sent. */
export const seeOther = (address: string, headers = {}): Response =>
  new Response(null, { status: 303, headers: { Location: address, ...headers } })
