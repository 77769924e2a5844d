import { observable, runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { BannerBlock as Block } from '~/data/theme/homepage'
import { hideWidget, type HomeWidgetProps } from '../widget-contract'
import { BannerBlock } from './banner-block'
import { heightsOf } from './banner-blocks'
import { BrowseHomeHeroBannerLayout } from './hero-banner-layout'

/** Up to six banners beside each other. Those that have nothing to show leave their room to the others. */
export default observer(function BrowseHomeHeroBannerWidget(properties: HomeWidgetProps<'HeroBanner'>) {
  const { widget, size, onLoad } = properties
  const stored = widget.config.data.blocks
  // Without any it is like one that nobody has filled yet.
  const blocks = stored.length > 0 ? stored.slice(0, mostBlocks) : [{}]
  /** Whether each has something to show, as soon as that is known. */
  const [reports] = useState(() => observable.map<string, boolean>())
  const shown = blocks.filter((block) => reports.get(keyOf(block)) !== false)

  const report = (block: Block, hasContent: boolean) => {
    runInAction(() => reports.set(keyOf(block), hasContent))
    onLoad()
    if (blocks.every((one) => reports.get(keyOf(one)) === false)) hideWidget(properties)
  }

  return (
    <BrowseHomeHeroBannerLayout heights={heightsOf(shown.length, size)}>
      {shown.map((block, index) => (
        <BannerBlock
          key={keyOf(block)}
          block={block}
          size={size}
          isFirst={index === 0}
          onLoad={(hasContent) => report(block, hasContent)}
        />
      ))}
    </BrowseHomeHeroBannerLayout>
  )
})

const mostBlocks = 6

/** A block with other settings is another one, which may have something to show. */
const keyOf = (block: Block) => JSON.stringify(block)
