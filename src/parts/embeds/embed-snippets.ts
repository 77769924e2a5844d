import { libraryService } from '~/data/library/library-service'
import type { EmbedSnippet } from '~/kit/rich-text/embed-snippets'
import { randomString } from '~/platform/random'
import { withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { getOwnDomains } from '~/platform/session/own-domains'
import { escapeHtml } from '~/platform/texts/markup'

/** What the texts of employees show besides the sites that every text knows: posts of a network, and the library. */
export const useEmbedSnippets = () => embeds()
/** Sites with films, and the library's own. */
export const useVideoSnippets = () => videos()

const once = <Result>(make: () => Result) => {
  let made: Result | undefined
  return () => (made ??= make())
}

const embeds = once((): { embedSnippets: EmbedSnippet[] } => ({
  embedSnippets: [
    {
      title: 'Twitter',
      url: 'twitter.com/{name}/status/{tweetId}',
      extraUrls: ['{domain}.twitter.com/{name}/status/{tweetId}', 'x.com/{name}/status/{tweetId}'],
      template: 'https://twitter.com/{name}/status/{tweetId}?ref_src=twsrc%5Etfw',
      as: 'page',
      writePage: (post) =>
        `<blockquote class="twitter-tweet"><p lang="en" dir="ltr"></p><a href="${escapeHtml(post)}"></a></blockquote>
        <script async src="https://platform.twitter.com/widgets.js" charset="utf-8"></script>`,
      embedProps: { type: 'embed', dynamicHeight: true },
    },
    {
      title: 'Orvanti Library Content',
      ...libraryAddresses(),
      as: 'frame',
      embedProps: { type: 'embed' },
      renderUrl: findLibraryContent,
    },
  ],
}))

const videos = once((): { videoSnippets: EmbedSnippet[] } => {
  const origin = encodeURIComponent(configurationService.getInstanceBaseUrl())
  return {
    videoSnippets: [
      {
        title: 'Youtube',
        url: 'youtube.com/watch?v={videoId}',
        extraUrls: [
          '{domain}.youtube.com/watch?v={videoId}',
          ...['v', 'embed', 'shorts', 'live'].flatMap((path) => [
            `youtube.com/${path}/{videoId}`,
            `{domain}.youtube.com/${path}/{videoId}`,
          ]),
          'youtu.be/{videoId}',
        ],
        template: `https://www.youtube.com/embed/{videoId}?wmode=opaque&enablejsapi=1&origin=${origin}&widgetid=1`,
        as: 'frame',
        embedProps: { type: 'video' },
      },
      {
        title: 'Vimeo',
        url: 'vimeo.com/{videoId}',
        extraUrls: ['www.vimeo.com/{videoId}', 'player.vimeo.com/video/{videoId}'],
        template: 'https://player.vimeo.com/video/{videoId}',
        as: 'frame',
        embedProps: { type: 'video' },
      },
      { title: 'Orvanti Library Video', ...libraryAddresses(), as: 'film', embedProps: { type: 'video' } },
    ],
  }
})

/** Whole hosts, so that nobody passes for the organisation. */
function libraryAddresses(): Pick<EmbedSnippet, 'url' | 'extraUrls'> {
  const servers = [configurationService.getInstanceBaseUrl(), window.location.origin, ...getOwnDomains()]
  const [url = '', ...extraUrls] = new Set(
    servers.map((server) => `${new URL(server).host}/contents/{folderId}/{contentId}`),
  )
  return { url, extraUrls }
}

/** Where a content is to be had now. Each time it is another address, so that people see its newest state. */
async function findLibraryContent(address: string): Promise<string> {
  const contentId = /\/contents\/[^/]+\/([^/?#]+)/i.exec(address)?.[1] ?? ''
  const { contentUrl } = await libraryService.getContentPreview(decodeURIComponent(contentId))
  return withQuery(contentUrl || address, `timestamp=${randomString(contentId)}`)
}
