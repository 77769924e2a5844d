import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useMemo } from 'react'
import type { CommunityWidget } from '~/data/feeds/community'
import { toHomepageWidget } from '~/data/feeds/community-widgets'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { PlacedWidget } from '~/parts/home-page/layout/placed-widget'
import type { WidgetSize } from '~/parts/home-page/widget-contract'
import { homeWidgets } from '~/parts/home-page/widgets'
import * as styles from './community-widgets.css'

interface Props {
  communityId: string
  /** Those of one column. */
  widgets: readonly CommunityWidget[]
  size: WidgetSize
}

/** Widgets of a community, drawn as on a home page. */
export default observer(function CommunityWidgets({ communityId, widgets, size }: Props) {
  // It says for whom their heights are remembered.
  const homepage = useMemo(() => ({ ...homepageHelper.getDefaultHomepageConfig(), id: communityId }), [communityId])
  const shown = useMemo(() => observable(widgets.map((widget) => place(widget, communityId))), [widgets, communityId])
  return (
    <div className={styles.widgets}>
      {shown
        .filter(({ type, show }) => homeWidgets[type] && show !== false)
        .map((widget) => (
          <PlacedWidget key={widget.id} widget={widget} size={size} homepage={homepage} />
        ))}
    </div>
  )
})

function place(widget: CommunityWidget, communityId: string) {
  const placed = toHomepageWidget(widget)
  if (placed.type === 'Stats') placed.config.data.feedId = communityId
  return placed
}
