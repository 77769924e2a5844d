import { useCurrentStateAndParams } from '@uirouter/react'
import { Check } from 'lucide-react'
import { AdminPage, PageAction } from '~/kit/layout/admin-page'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { useChannelChoice } from '~/parts/channels/channel-choice'
import { useListQuery } from '~/parts/records/use-list-query'
import { goBack, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { note } from './channel-choice.css'

/** Lets other pages ask for a channel: they lead here, and read `selected` when people come back. */
export default function NwkAssignChannelWorkflow() {
  const { networkid, types, selected, targetname } = useCurrentStateAndParams().params
  const { grid, orders, filters, searchPlaceholder } = useChannelChoice({
    networkId: networkid,
    channelTypes: types?.split(','),
    chosenId: selected,
    onChoose: ({ id }) => void routerService.changeParameters({ selected: id }, 'replace'),
  })
  const { bar, list } = useListQuery('network.assignchannel', filters, orders)
  return (
    <AdminPage
      title={targetname ?? t('CHANNELS.LABELS.CHOOSE', 'Choose a channel')}
      action={
        <PageAction icon={Check} onClick={goBack}>
          {t('COMMON.ACTIONS.DONE', 'Done')}
        </PageAction>
      }
    >
      {targetname && <p className={note}>{t('CHANNELS.LABELS.CHOOSE', 'Choose a channel')}</p>}
      <ListBar {...bar} searchPlaceholder={searchPlaceholder} />
      <ItemGrid key={`${networkid} ${types}`} {...grid} {...list} />
    </AdminPage>
  )
}
