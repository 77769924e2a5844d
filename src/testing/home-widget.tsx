import type { ComponentType } from 'react'
import type { HomepageWidget, WidgetData, WidgetType } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import type { HomeWidgetProps, WidgetSize } from '~/parts/home-page/widget-contract'
import { drawWithTexts } from './texts'

interface Place {
  size?: WidgetSize
  /** The location that the home page was made for; a building unless its type says otherwise. */
  locationId?: string
  locationType?: string
}

/** Draws a widget as a home page does. Answers its record, and what the page is told. */
export function drawWidget<Type extends WidgetType>(
  Widget: ComponentType<HomeWidgetProps<Type>>,
  type: Type,
  data: WidgetData[Type],
  { size = 'large', ...location }: Place = {},
) {
  const told: ('loaded' | 'hidden')[] = []
  const widget = {
    type,
    name: 'Its name',
    columnIndex: 0,
    config: { data, display: { placement: {} } },
  } as HomepageWidget<Type>
  const { container } = drawWithTexts(
    <Widget
      widget={widget}
      size={size}
      homepage={{ ...homepageHelper.getDefaultHomepageConfig(), ...location }}
      onLoad={() => void told.push('loaded')}
      onHide={() => void told.push('hidden')}
    />,
  )
  return { told, widget, container }
}
