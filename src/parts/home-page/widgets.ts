import type { ComponentType } from 'react'
import type { WidgetType } from '~/data/theme/homepage'
import type { HomeWidgetProps } from './widget-contract'

type Load<Type extends WidgetType> = () => Promise<{ default: ComponentType<HomeWidgetProps<Type>> }>

/** Each kind is loaded when a home page first shows one. Kinds without an entry aren't drawn. */
export const homeWidgets: { [Type in WidgetType]?: Load<Type> } = {}
