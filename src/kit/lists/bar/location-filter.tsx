import { MapPin } from 'lucide-react'
import { useTranslations } from '~/kit/translations'
import { PanelFilter, type PanelFilterProps } from './panel-filter'

/** `name` is the place that is shown now, or the words for all of them; `picker` something such as a tree of places. */
export type LocationFilterProps = Omit<PanelFilterProps, 'icon' | 'title'>

/** Says which place a page is about, and lets people choose another: in a `ListBar`, or alone above anything else. */
export function LocationFilter(properties: LocationFilterProps) {
  const { translate } = useTranslations()
  return <PanelFilter {...properties} icon={MapPin} title={translate('Location')} />
}
