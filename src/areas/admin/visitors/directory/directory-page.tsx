import { useCurrentStateAndParams } from '@uirouter/react'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { VisitorDirectory } from './visitor-directory'
import { VisitsTab } from './visits-tab'

/** Whom the organisation knows, who comes this week, and who was here before. */
export default function DirectoryPage() {
  const { tab } = useCurrentStateAndParams().params
  const shown = getLists().find(({ value }) => value === tab)?.value ?? 'visitors'
  const listButtons = <ListButtons shown={shown} />
  return shown === 'visitors' ? (
    <VisitorDirectory>{listButtons}</VisitorDirectory>
  ) : (
    <VisitsTab key={shown} isHistory={shown === 'history'}>
      {listButtons}
    </VisitsTab>
  )
}

const getLists = () =>
  [
    { value: 'visitors', label: t('VISITORS.LISTS.VISITORS', 'Visitors') },
    { value: 'visits', label: t('VISITORS.LISTS.VISITS', 'Visits') },
    { value: 'history', label: t('VISITORS.LISTS.HISTORY', 'History') },
  ] as const

const ListButtons = ({ shown }: { shown: string }) =>
  getLists().map(({ value, label }) => (
    <BarButton key={value} isOn={value === shown} aria-pressed={value === shown} onClick={() => showList(value)}>
      {label}
    </BarButton>
  ))

/** Whom people look for, and where, stays. Days and the rest of what one list shows say nothing about the next. */
const showList = (list: string) =>
  void routerService.changeParameters({
    tab: list === 'visitors' ? null : list,
    sort: null,
    from: null,
    until: null,
    purpose: null,
    checkinstatus: null,
    hostid: null,
  })
