import { ListFilter } from 'lucide-react'
import { type Ref, useImperativeHandle, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { CountBadge } from '~/kit/media/badges'
import { useTranslations } from '~/kit/translations'
import { type Dialogs, modalService } from '~/platform/dialogs'
import { deepCopy } from '~/platform/records'
import type { ActiveFilters } from './active-filters'

/** A dialog in which people set filters: interface Dialogs { channelFiltersModal: FilterDialog } */
export interface FilterDialog {
  resolve: { model: { filters: ActiveFilters } }
  /** Filters that it leaves out stay as they are. */
  result: { filters: ActiveFilters; filterCount: number }
}

type FilterDialogName = {
  [Name in keyof Dialogs]: Dialogs[Name] extends FilterDialog ? Name : never
}[keyof Dialogs]

interface Props {
  options: { modalComponent: FilterDialogName }
  filters: ActiveFilters
  onChange: (filters: ActiveFilters, filterCount: number) => void
  ref?: Ref<FilterButtonApi>
}

export interface FilterButtonApi {
  /** Tell it that filters were taken away elsewhere: it counts what the dialog has answered. */
  clearFilters(): void
  clearFilter(): void
}

/**
 * Opens a screen's filters and says how many are set. It is for those that need a dialog, such as a span of time or many at
 * once; one choice of a few belongs into the `ListBar`.
 */
export function ConsoleFilterBtn({ options, filters, onChange, ref }: Props) {
  const { translate } = useTranslations()
  const [count, setCount] = useState(0)
  useImperativeHandle(ref, () => ({
    clearFilters: () => setCount(0),
    clearFilter: () => setCount((before) => Math.max(0, before - 1)),
  }))

  async function choose(): Promise<void> {
    const answer = await modalService.ask({
      component: options.modalComponent,
      size: 'console-filters',
      windowClass: 'modal-mobile-side-drawer-bottom',
      backdrop: true,
      resolve: { model: { filters } },
    })
    if (!answer) return
    setCount(answer.filterCount)
    onChange(deepCopy({ ...filters, ...answer.filters }), answer.filterCount)
  }

  return (
    <Button category="blind" size="small" icon={ListFilter} onClick={() => void choose()}>
      {translate('Filters')}
      {count > 0 && <CountBadge status="neutral">{count}</CountBadge>}
    </Button>
  )
}
