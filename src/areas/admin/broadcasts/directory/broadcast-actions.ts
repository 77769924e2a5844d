import type { BroadcastListItem } from '~/data/broadcasts/broadcast-list-item'
import { broadcastsApiService } from '~/data/broadcasts/broadcasts-api-service'
import { activateBroadcast, deactivateBroadcast } from '~/data/broadcasts/running'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { askToDelete } from '~/platform/ask-to-delete'
import { type Dialogs, modalService } from '~/platform/dialogs'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { isJustMade, saveOnce, unlessDone } from '~/platform/requests/lost-answers'
import { tellFailure, tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { BroadcastMenuAction } from './broadcast-menu'

/** Does with a broadcast what somebody has chosen, and says how it went. Done when people know; never rejects. */
export const actOnBroadcast = (action: BroadcastMenuAction, broadcast: BroadcastListItem): Promise<unknown> =>
  actions[action](broadcast)

type EditOptions = Dialogs['editBroadcast']['resolve']

/** For a broadcast, for one of its runs, which can only be read, or without either for a new one. */
export async function openEditBroadcastModal(model?: EditOptions['model'], options?: EditOptions['options']) {
  const isSaved = await modalService.ask({
    component: 'editBroadcast',
    size: 'edit-broadcast',
    resolve: { model, options },
  })
  if (!isSaved) return
  notificationHelper.showSuccess(
    model
      ? t('BROADCASTS.UPDATED', 'Your broadcast was updated successfully.')
      : t('BROADCASTS.CREATED', 'Your broadcast was created successfully.'),
  )
}

const actions: Readonly<Record<BroadcastMenuAction, (broadcast: BroadcastListItem) => Promise<unknown>>> = {
  edit: (broadcast) => openEditBroadcastModal(broadcast),
  schedule: (broadcast) => openEditBroadcastModal(broadcast, { tab: 'schedule' }),
  activate: (broadcast) => activateBroadcast(broadcast),
  deactivate: (broadcast) => deactivateBroadcast(broadcast),
  enable: (broadcast) =>
    changeUse(broadcast, true, t('BROADCASTS.ENABLED', '<b>{{title}}</b> is enabled again.', nameOf(broadcast))),
  disable: (broadcast) =>
    changeUse(broadcast, false, t('BROADCASTS.DISABLED', '<b>{{title}}</b> is disabled.', nameOf(broadcast))),
  copy: copyBroadcast,
  delete: (broadcast) => deleteBroadcasts([broadcast]),
}

const nameOf = ({ title = '' }: Pick<BroadcastListItem, 'title'>) => ({ title: escapeHtml(title) })

const { Disabled, InRotation } = BroadcastEnums.LifeCycleStatus

async function changeUse({ id }: BroadcastListItem, isWanted: boolean, done: string): Promise<void> {
  const { disableBroadcast, enableBroadcast, getBroadcast } = broadcastsApiService
  const isDone = async () => {
    const { lifeCycleStatus } = await getBroadcast(id)
    return lifeCycleStatus === (isWanted ? InRotation : Disabled) || undefined
  }
  await tellOutcome(unlessDone<unknown>(isWanted ? enableBroadcast(id) : disableBroadcast(id), isDone), done)
}

/** The copy is out of use, so that nobody is warned twice. */
async function copyBroadcast({ id, networkId }: BroadcastListItem): Promise<void> {
  const copyOnce = saveOnce<string, unknown>(
    (title) => broadcastsApiService.copyBroadcast(id, title),
    async (title) => {
      const newest = criteriaHelper.createCriteria({
        limit: 10,
        sortBy: '-updatedat',
        filters: { networkid: networkId },
      })
      const { items } = await broadcastsApiService.getBroadcasts(newest)
      return items.find((one) => one.title === title && one.id !== id && isJustMade(one))
    },
  )
  const options = {
    title: t('BROADCASTS.COPY.TITLE', 'Copy Broadcast'),
    placeholder: t('BROADCASTS.COPY.PLACEHOLDER', 'Enter broadcast name here'),
    saveLabel: t('COMMON.ACTIONS.COPY', 'Copy'),
    maxLength: 100,
    callback: (name: string) => Promise.resolve(copyOnce(name)),
  }
  const title = await modalHelper.openRenameModal({ name: null, options }).catch(() => undefined)
  if (title === undefined) return
  notificationHelper.showSuccess(
    t('BROADCASTS.COPIED', '{{title}} was copied successfully.', { title: escapeHtml(title) }),
  )
}

/** Asks first. Answers whether they are gone. */
export async function deleteBroadcasts(broadcasts: readonly BroadcastListItem[]): Promise<boolean> {
  const [first, ...others] = broadcasts
  if (!first) return false
  const isOne = others.length === 0
  const isSure = await askToDelete(
    isOne
      ? t(
          'BROADCASTS.CONFIRM_DELETE',
          'Confirm that you would like to delete the "{{title}}" broadcast.',
          nameOf(first),
        )
      : t('BROADCASTS.CONFIRM_DELETE_ALL', 'Confirm that you would like to delete {{count}} broadcasts.', {
          count: broadcasts.length,
        }),
  )
  if (!isSure) return false
  try {
    await (isOne
      ? broadcastsApiService.deleteBroadcast(first.id)
      : broadcastsApiService.deleteBroadcasts(broadcasts.map(({ id }) => id)))
    return true
  } catch (failure) {
    tellFailure(
      failure,
      isOne
        ? t('BROADCASTS.NOT_DELETED', 'Error deleting the broadcast.')
        : t('BROADCASTS.NOT_ALL_DELETED', 'Error deleting the broadcasts.'),
    )
    return false
  }
}
