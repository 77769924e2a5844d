import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useMemo } from 'react'
import type { CommunityWidget } from '~/data/feeds/community'
import { toHomepageWidget } from '~/data/feeds/community-widgets'
import type { Homepage } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { FailsAlone } from '~/kit/overlays/error-boundary'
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
export function CommunityWidgets({ communityId, widgets, size }: Props) {
  // It says for whom their heights are remembered.
  const homepage = useMemo(() => ({ ...homepageHelper.getDefaultHomepageConfig(), id: communityId }), [communityId])
  return (
    <div className={styles.widgets}>
      {widgets.map((widget) => (
        <FailsAlone key={widget.id} record={widget}>
          <PlacedHere widget={widget} size={size} homepage={homepage} />
        </FailsAlone>
      ))}
    </div>
  )
}

interface PlaceProps {
  widget: CommunityWidget
  size: WidgetSize
  homepage: Homepage
}

const PlacedHere = observer(function PlacedHere({ widget, size, homepage }: PlaceProps) {
  // Widgets change their records.
  const placed = useMemo(() => observable(place(widget, homepage.id)), [widget, homepage])
  if (!homeWidgets[placed.type] || placed.show === false) return null
  return <PlacedWidget widget={placed} size={size} homepage={homepage} />
})

function place(widget: CommunityWidget, communityId: string) {
  const placed = toHomepageWidget(widget)
  if (placed.type === 'Stats') placed.config.data.feedId = communityId
  return placed
}
