interface Page {
  type: 'application/rss+xml' | 'application/atom+xml' | 'text/html'
  text: string
  /** Name and password, with a colon between them. */
  login?: string
}

/** What lies at addresses elsewhere. */
export const pages: Readonly<Record<string, Page | undefined>> = {
  'https://news.pellandry.example/house.xml': rss('House news', [
    ['The lift in the mill runs again', 'Thank you for taking the stairs.'],
    ['Noodle week starts Monday', 'Five broths, one for each day.'],
    ['The roof terrace opens at noon', 'Bring a hat, the awning comes in June.'],
  ]),
  'https://news.pellandry.example/crew.xml': {
    ...rss('For the crew', [['Shifts in the summer', 'Say until Friday when you are away.']]),
    login: 'crew:tide & time',
  },
  'https://weather.example/harbour.atom': {
    type: 'application/atom+xml',
    text: `<?xml version="1.0" encoding="utf-8"?>
<feed xmlns="http://www.w3.org/2005/Atom"><title>Harbour weather</title>
<entry><title>Fog until ten</title><summary>Then sun, and a light wind from the west.</summary></entry></feed>`,
  },
  'https://pellandry.example/': { type: 'text/html', text: '<!doctype html><title>Pellandry</title><h1>Welcome</h1>' },
}

function rss(title: string, news: [title: string, description: string][]): Page {
  const items = news.map(
    ([headline, text]) => `<item><title>${headline}</title><description>${text}</description></item>`,
  )
  return {
    type: 'application/rss+xml',
    text: `<?xml version="1.0" encoding="utf-8"?>
<rss version="2.0"><channel><title>${title}</title>${items.join('')}</channel></rss>`,
  }
}
