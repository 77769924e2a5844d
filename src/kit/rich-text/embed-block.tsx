import { ExternalLink } from 'lucide-react'
import { use, useState } from 'react'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Icon } from '~/kit/icons/icon'
import { useLoaded } from '~/kit/layout/use-loaded'
import { AuthoredFrame } from '~/kit/media/authored-frame'
import { useTranslations } from '~/kit/translations'
import { isAllowedAddress } from '~/platform/texts/addresses'
import type { EntityData } from '~/platform/texts/rich-text'
import {
  type EmbedSnippet,
  type ShownEmbed,
  addressInMarkup,
  embedProviders,
  filmEmbed,
  matchEmbedSnippet,
  officeViewerEmbed,
} from './embed-snippets'
import { getTextLinkTarget } from './link-target'
import { MediaBlockFrame } from './media-frame'
import { ViewerContext } from './viewer-context'
import { WrittenPage } from './written-page'
import * as styles from './viewer.css'

interface Props {
  data: EntityData
  isVideo: boolean
}

export const EmbedBlock = ({ data, isVideo }: Props) => (
  <MediaBlockFrame alignment={data.alignment} caption={data.caption}>
    <EmbeddedPage data={data} isVideo={isVideo} />
  </MediaBlockFrame>
)

/** A film, a form or a page from somewhere else. What can't be shown here is a link. */
export function EmbeddedPage({ data, isVideo }: Props) {
  const { embedSnippets = [], videoSnippets = [], OwnPage, disableLinks = false } = use(ViewerContext)
  const player = addressInMarkup(data.embed?.html)
  const url = data.url || data.embed?.url || player || ''
  const snippets = isVideo ? [...videoSnippets, ...embedSnippets] : [...embedSnippets, ...videoSnippets]
  const shown = findEmbed(url, [...snippets, ...embedProviders], player)
  const title = data.embed?.title || data.caption || hostOf(url)
  const link = <LinkOut url={url} />
  if (shown) return <EmbedContentView key={shown.url} shown={withSize(shown, data)} title={title} url={url} />
  return OwnPage && !disableLinks ? <OwnPage url={url}>{link}</OwnPage> : link
}

const findEmbed = (url: string, snippets: EmbedSnippet[], player: string | undefined): ShownEmbed | undefined =>
  matchEmbedSnippet(url, snippets) ??
  officeViewerEmbed(url) ??
  filmEmbed(player ?? url) ??
  (player ? { url: player, as: 'frame', embedProps: { type: 'video' } } : undefined)

/** Players from web pages bring their own proportions. */
function withSize(shown: ShownEmbed, { embed, width, height }: EntityData): ShownEmbed {
  const size = [embed?.width ?? width, embed?.height ?? height].map(Number)
  const [across, down] = size.every((length) => length > 0) ? size : []
  return { width: across, height: down, ...shown }
}

interface ViewProps {
  shown: ShownEmbed
  title: string
  /** Of the page itself, for when it can't be shown. */
  url: string
}

function EmbedContentView({ shown, title, url }: ViewProps) {
  const { result, hasFailed } = useLoaded(async () => (shown.renderUrl ? shown.renderUrl(shown.url) : shown.url))
  const [isBroken, setBroken] = useState(false)
  const { as, embedProps, width, height, writePage } = shown
  const [across, down] = width && height ? [width, height] : embedProps.type === 'video' ? [16, 9] : [4, 3]
  const size = { className: styles.embed, style: { aspectRatio: `${across} / ${down}` } }

  if (hasFailed || isBroken) return <LinkOut url={url} />
  if (!result) return <Skeleton {...size} />
  if (as === 'film') {
    return (
      // The first moment of the film stands there until somebody starts it.
      <video
        {...size}
        src={result.includes('#') ? result : `${result}#t=0.001`}
        aria-label={title}
        controls
        playsInline
        preload="metadata"
        onError={() => setBroken(true)}
      />
    )
  }
  if (as === 'page' && writePage) return <WrittenPage html={writePage(result)} title={title} />
  return (
    <AuthoredFrame
      {...size}
      url={result}
      title={title}
      allow="autoplay; encrypted-media; fullscreen; picture-in-picture"
    />
  )
}

function LinkOut({ url }: { url: string }) {
  const { disableLinks } = use(ViewerContext)
  const { translate } = useTranslations()
  const target = isAllowedAddress(url, 'frame') && !disableLinks ? getTextLinkTarget(url, true) : undefined
  if (!target) return <p className={styles.linkOut}>{translate('This can’t be shown')}</p>
  return (
    <a {...target} className={styles.linkOut}>
      <span>
        <b>{translate('Open at {{site}}', { site: hostOf(url) })}</b>
        <small>{translate('It can’t be shown here.')}</small>
      </span>
      <Icon path={ExternalLink} />
    </a>
  )
}

const hostOf = (url: string) => (URL.canParse(url, window.location.href) ? new URL(url, window.location.href).host : '')
