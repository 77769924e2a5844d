import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { BannerBlock } from '~/data/theme/homepage'
import { MaybeLink } from '~/kit/buttons/maybe-link'
import { Icon } from '~/kit/icons/icon'
import { linksHelper } from '~/platform/router/links-helper'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import type { WidgetSize } from '../widget-contract'
import { findSourceField, optionsOf } from './banner-blocks'
import { BrowseHeroBanner } from './hero-banner'
import { banner as bannerPlace, frame } from './hero-banner.css'
import { SlideSource } from './post-slide'
import * as styles from './worded-slide.css'

interface Props {
  block: BannerBlock
  size: WidgetSize
  /** The most important one has the deep colour. */
  isFirst: boolean
  onLoad(hasContent: boolean): void
}

/** A banner with the words that the organisation has put to it. All of it is a link, if it leads anywhere. */
export const WordedBanner = observer(function WordedBanner({ block, size, isFirst, onLoad }: Props) {
  const [hasBanner, setHasBanner] = useState(true)
  const headline = translatedText(block, 'headline')
  const title = translatedText(block, 'title')
  const subTitle = translatedText(block, 'subTitle')
  const name = title || headline || subTitle
  // Posts have words and links of their own.
  const isOfPosts = ['Feed', 'FeaturedPosts'].includes(block.contentType ?? '')
  const hasWords = name !== '' && !isOfPosts
  const target = isOfPosts ? undefined : linksHelper.getLinkTarget(block.link)
  const look = isFirst || block.overlayColor ? 'deep' : 'plain'

  const banner = (
    <BrowseHeroBanner
      aria-label={name || t('EMPLOYEEAPP.HOME.WIDGETS.BANNER', 'Banner')}
      options={optionsOf(block, size)}
      look={hasWords ? 'bare' : look}
      onLoad={(hasContent) => {
        setHasBanner(hasContent)
        // What can't be shown in a frame, such as a mail to somebody, can still be a link.
        onLoad(hasContent || Boolean(target && name))
      }}
    />
  )

  if (isOfPosts) return <SlideSource value={translatedText(block, findSourceField(block))}>{banner}</SlideSource>
  if (!hasWords) {
    return (
      <>
        {banner}
        {target && <a {...target} className={styles.cover} aria-label={block.link} />}
      </>
    )
  }
  return (
    <div className={`${bannerPlace} ${frame[look]}`}>
      <div className={styles.slide} style={{ '--tint': block.overlayColor }}>
        {hasBanner && <div className={styles.opening}>{banner}</div>}
        <div className={styles.words}>
          {block.iconClass && <Icon path={block.iconClass} size={28} />}
          {headline && headline !== name && (
            <p className={styles.source} dir="auto">
              {headline}
            </p>
          )}
          <h3 className={styles.title} dir="auto">
            <MaybeLink {...target} className={styles.cover}>
              {name}
            </MaybeLink>
          </h3>
          {subTitle && subTitle !== name && (
            <p className={styles.facts} dir="auto">
              {subTitle}
            </p>
          )}
        </div>
      </div>
    </div>
  )
})
