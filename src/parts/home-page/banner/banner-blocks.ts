import type { BannerBlock } from '~/data/theme/homepage'
import { isMobileDevice } from '~/platform/session/surroundings'
import { readTextIn } from '~/platform/texts/written-texts'
import type { WidgetSize } from '../widget-contract'
import type { BannerOptions } from './banner-options'
import { AuthoredPage } from './content-slides'

/** What the banner in a block shows. */
export function optionsOf(block: BannerBlock, size: WidgetSize): BannerOptions {
  const { contentType, link, webType, html, mediaCollection, postDuration, maxResults } = block
  const { postTypes, feedTypes, feedIds, subscriptionStatus, membershipStatus } = block
  const isDraggable = size === 'large'
  const isAuthored = contentType === 'Link' && webType === 'Html' && Boolean(html)
  return {
    contentType: isAuthored ? 'AuthoredPage' : contentType || 'Undefined',
    url: link,
    mediaCollection,
    filter: { postTypes, feedTypes, feedIds, subscriptionStatus, membershipStatus, maxResults: maxResults || 1 },
    itemDuration: postDuration,
    touchDrag: isDraggable,
    mouseDrag: isDraggable,
    showDots: !isMobileDevice(),
    ...(isAuthored && { data: html, templates: { AuthoredPage } }),
  }
}

/** Which of a block's texts stands above each of its posts: the first one that somebody has written. */
export const findSourceField = (block: BannerBlock): 'title' | 'headline' | 'subTitle' =>
  (['title', 'headline', 'subTitle'] as const).find((field) => readTextIn(block, field, 'en')) ?? 'title'

/** In pixels: in a place of less than 740, and in a wider one. */
type Heights = [narrow: number, wide: number]

export const heightsOf = (count: number, size: WidgetSize): Heights =>
  (size === 'large' && heightsInMainColumn[count - 1]) || [320, 320]

const heightsInMainColumn: readonly Heights[] = [
  [320, 380],
  [320, 380],
  [400, 380],
  [400, 504],
  [320, 504],
  [320, 504],
]
