import { Link } from 'lucide-react'
import type { MouseEvent, ReactNode } from 'react'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { kindOfHit } from '~/data/search/hit-words'
import { IconButton } from '~/kit/buttons/icon-button'
import { type GroupedName, NameGroup } from '~/kit/lists/items/name-group'
import { PictureFrame } from '~/kit/media/picture-frame'
import { TextTooltip, Tooltip } from '~/kit/overlays/tooltip'
import { copyLink } from '~/platform/browser/copy-link'
import { t } from '~/platform/texts/texts'
import { HighlightedText, previewTextLengths } from './highlighted-text'
import { HitPicture, lookOfHit } from './hit-picture'
import * as styles from './hits.css'
import { openHit, type Opening } from './open-hit'
import { labelOfType } from './type-labels'

interface LinkProps extends Opening {
  item: SearchHit
  /** With one, people can also open it in another tab. */
  href?: string
  className?: string
  /** The same link stands beside it: keyboard and screen readers needn't come by twice. */
  isRepeated?: boolean
  children: ReactNode
}

/** Opens the hit as its row does. */
export function ResultLink({ item, href, onNavigate, onClose, className, isRepeated, children }: LinkProps) {
  const open = (event: MouseEvent) => {
    if (event.ctrlKey || event.metaKey || event.shiftKey) return
    event.preventDefault()
    openHit(item, { onNavigate, onClose })
  }
  const shared = { className, onClick: open, ...(isRepeated && { tabIndex: -1, 'aria-hidden': true }) }
  return href ? (
    <a href={href} {...shared}>
      {children}
    </a>
  ) : (
    <button type="button" {...shared}>
      {children}
    </button>
  )
}

/** As wide as the preview, if there is something to see. */
export function ResultPicture({ item }: { item: SearchHit }) {
  const { imageSrc, kind, iconPath } = lookOfHit(item)
  return imageSrc ? (
    <PictureFrame imageSrc={imageSrc} kind={kind} icon={iconPath} className={styles.picture} />
  ) : (
    <HitPicture item={item} size={64} />
  )
}

interface HeaderProps extends Omit<LinkProps, 'children' | 'className'> {
  title: string
  titleHighlight?: string
  caption?: string
  captionHighlight?: string
}

export function ResultPreviewHeader({ title, titleHighlight, caption, captionHighlight, ...link }: HeaderProps) {
  const { href } = link
  return (
    <header className={styles.header}>
      <h3 className={styles.headline} dir="auto">
        <ResultLink {...link} className={styles.title}>
          <HighlightedText defaultText={title} highlightText={titleHighlight} />
        </ResultLink>
      </h3>
      {href && (
        <Tooltip text={t('COMMON.ACTIONS.COPY_LINK', 'Copy link')}>
          <IconButton
            category="blind"
            size="small"
            icon={Link}
            iconA11yMessage={t('COMMON.ACTIONS.COPY_LINK', 'Copy link')}
            onClick={() => void copyLink(href)}
          />
        </Tooltip>
      )}
      {(caption || captionHighlight) && (
        <p className={styles.caption} dir="auto">
          <HighlightedText
            defaultText={caption ?? ''}
            highlightText={captionHighlight}
            maxLength={previewTextLengths.long}
          />
        </p>
      )}
    </header>
  )
}

/** A line with its label. What has no value isn't there. */
export const ResultPreviewField = ({ label, children }: { label: string; children: ReactNode }) =>
  children !== undefined &&
  children !== null &&
  children !== '' && (
    <div className={styles.field}>
      <dt className={styles.label}>{label}</dt>
      {/* Names that people can press begin where the label does. */}
      <dd className={styles.value} dir={typeof children === 'string' ? 'auto' : undefined}>
        {typeof children === 'string' ? <TextTooltip>{children}</TextTooltip> : children}
      </dd>
    </div>
  )

/** The first of several names; the others are behind a number. */
export const ResultPreviewListField = ({ label, items }: { label: string; items: readonly GroupedName[] }) =>
  items.length > 0 && (
    <ResultPreviewField label={label}>
      <NameGroup title={label} items={items} />
    </ResultPreviewField>
  )

export const ResultTypeBadge = ({ item }: { item: SearchHit }) => (
  <ResultPreviewField label={t('COMMON.LABELS.TYPE', 'Type')}>{labelOfType(kindOfHit(item))}</ResultPreviewField>
)
