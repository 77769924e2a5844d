import { observable, runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { BannerBlock } from '~/data/theme/homepage'
import { hideWidget, type HomeWidgetProps } from '../widget-contract'
import { WordedBanner } from './worded-banner'
import { heightsOf } from './banner-blocks'
import { BrowseHomeHeroBannerLayout } from './hero-banner-layout'

/** Up to six banners beside each other. Those that have nothing to show leave their room to the others. */
export default observer(function BrowseHomeHeroBannerWidget(properties: HomeWidgetProps<'HeroBanner'>) {
  const { widget, size, onLoad } = properties
  const blocks = identify(widget.config.data.blocks)
  /** Whether each has something to show, as soon as that is known. */
  const [reports] = useState(() => observable.map<string, boolean>())
  const shown = blocks.filter(({ id }) => reports.get(id) !== false)

  const report = (id: string, hasContent: boolean) => {
    runInAction(() => reports.set(id, hasContent))
    // What stands below begins to load then.
    if (blocks.every((one) => reports.has(one.id))) onLoad()
    if (blocks.every((one) => reports.get(one.id) === false)) hideWidget(properties)
  }

  return (
    <BrowseHomeHeroBannerLayout heights={heightsOf(shown.length, size)}>
      {shown.map(({ id, block }, index) => (
        <WordedBanner
          key={id}
          block={block}
          size={size}
          isFirst={index === 0}
          onLoad={(hasContent) => report(id, hasContent)}
        />
      ))}
    </BrowseHomeHeroBannerLayout>
  )
})

const mostBlocks = 6

/** A block that loads something else is another one, which may have something to show. Several may load the same. */
function identify(stored: BannerBlock[]) {
  // Without any it is like one that nobody has filled yet.
  const blocks = stored.length > 0 ? stored.slice(0, mostBlocks) : [{}]
  return blocks.map((block, place) => ({ id: `${place} ${JSON.stringify(whatLoads(block))}`, block }))
}

/** Its words and colours change in place: in the editor's preview, typing them reads nothing anew. */
const whatLoads = ({ headline, title, subTitle, ...block }: BannerBlock): BannerBlock => ({
  ...block,
  // Without any, a link that can't be shown is nothing.
  title: headline || title || subTitle ? 'named' : undefined,
  iconClass: undefined,
  overlayColor: undefined,
  postDuration: undefined,
  variations: undefined,
})
