import { Pencil, Plus, Unlink } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import type { CollabPermission, CollabProvider } from '~/data/chats/chat'
import { chatEvents } from '~/data/chats/chat-events'
import { collabProviderService } from '~/data/chats/collab-provider-service'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { TextLink } from '~/kit/buttons/text-link'
import { Select } from '~/kit/fields/select'
import { PageAction } from '~/kit/layout/admin-page'
import { ListItem } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableApi } from '~/kit/lists/table/table-options'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { Thumbnail } from '~/kit/media/thumbnail'
import { EditorAction } from '~/parts/editing/editor-page'
import { askToDelete } from '~/platform/ask-to-delete'
import { onComingBack } from '~/platform/browser/coming-back'
import { routerService } from '~/platform/router/router'
import { itemCount } from '~/platform/texts/item-count'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { datetime, daysFromToday } from '~/platform/time/format'
import { notificationHelper } from '~/platform/toasts'
import { titleOfAccount } from '../chat-names'
import { getChatRoles, readChatRole } from '../chat-roles'
import { connectSlack, tellSlackFailed } from './slack-setup'

/** The organisation's accounts with chat tools. */
export default function ClbAccounts() {
  const table = useRef<TableApi<Row>>(null)
  const [isConnecting, setIsConnecting] = useState(false)
  useEffect(() => chatEvents.subscribe(() => void table.current?.reloadData()), [])
  // People may have linked one in another window.
  useEffect(() => onComingBack(() => void table.current?.reloadData()), [])
  useAnswerOfSlack()

  const connect = async () => {
    setIsConnecting(true)
    await connectSlack()
    setIsConnecting(false)
  }
  const title = t('COLLAB.TABS.ACCOUNTS', 'Accounts')
  const connectText = t('COLLAB.SLACK.CONNECT', 'Connect Slack')
  return (
    <>
      <EditorAction>
        <PageAction icon={Plus} disabled={isConnecting} onClick={() => void connect()}>
          {connectText}
        </PageAction>
      </EditorAction>
      <ItemTable<Row>
        ref={table}
        aria-label={title}
        columns={getColumns()}
        showHeader
        checkBox="none"
        paging={{ type: 'virtual', itemsPerPage: 25 }}
        retrieveItemsAsync={readAccounts}
        emptyState={
          <EmptyState
            imageSrc="images/collab/ctas/no-providers.svg"
            title={t('COLLAB.ACCOUNTS.NONE', 'No chat tool is linked yet')}
            text={t('COLLAB.ACCOUNTS.NONE_HINT', 'Once one is, its chats can hear of what is new in channels.')}
            buttonText={connectText}
            onButtonClick={() => void connect()}
          />
        }
        onActionMenuItemClick={({ account }, action) => void (action === 'rename' ? rename(account) : unlink(account))}
      />
    </>
  )
}

/** Slack's page leads back here, and says how it went. */
function useAnswerOfSlack(): void {
  const isTold = useRef(false)
  useEffect(() => {
    if (isTold.current || routerService.getParameter('type') !== 'slack') return
    isTold.current = true
    if (routerService.getParameter('success') === 'true') {
      notificationHelper.showSuccess(t('COLLAB.SLACK.DONE', 'Your Slack account was successfully setup.'))
    } else tellSlackFailed()
    // Whoever loads the page again needn't hear it again.
    void routerService.changeParameters({ type: null, success: null }, 'replace')
  }, [])
}

interface Row extends TableRecord {
  id: string
  name: string
  account: CollabProvider
}

const readAccounts = (criteria: ListCriteria) =>
  collabProviderService.getProviders(criteria).map(({ items, size }) => ({ size, items: items.map(toRow) }))

const toRow = (account: CollabProvider): Row => ({
  id: account.id,
  name: titleOfAccount(account),
  account,
  _ActionMenu: [
    {
      items: [
        { value: 'rename', label: t('COMMON.ACTIONS.RENAME', 'Rename'), icon: Pencil },
        { value: 'unlink', label: t('COLLAB.ACCOUNTS.UNLINK', 'Unlink'), icon: Unlink, isNegative: true },
      ],
    },
  ],
})

const getColumns = (): TableColumn<Row>[] => [
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template({ item: { name, account } }) {
      const tool = collabProviderService.getSupportedProvider(account.type)
      return (
        <ListItem size="cell" title={name} subtitle={tool?.name === name ? undefined : tool?.name}>
          <Thumbnail imageSrc={tool?.logoUrl} kind="app" size={40} />
        </ListItem>
      )
    },
  },
  {
    name: 'createdAt',
    label: t('COLLAB.ACCOUNTS.LINKED', 'Linked'),
    class: 'hide-column-sm',
    template: ({ item }) => sayWhen(item.account.createdAt),
  },
  {
    name: 'permission',
    label: t('COLLAB.ACCOUNTS.WHO', 'Who may add chats'),
    template: ({ item }) => <RoleField key={readChatRole(item.account)} account={item.account} />,
  },
  {
    name: 'chats',
    label: t('COLLAB.TABS.CHATS', 'Chats'),
    template({ item: { account } }) {
      const { id, totalSubscriptions: count } = account
      const text = itemCount(count, 'chat')
      return count > 0 ? (
        <TextLink text={text} href={routerService.getHref('clb.home.chats', { accountid: id }) ?? undefined} />
      ) : (
        text
      )
    },
  },
]

/** "Today", "on Nov 3, 2026" */
function sayWhen(date: string | undefined): string {
  if (!date) return ''
  const day = datetime(date, 'd')
  return daysFromToday(date) >= -1 ? day : t('COLLAB.ACCOUNTS.ON_DAY', 'on {{day}}', { day })
}

/** Shows the choice while it is being saved, and what was there before if that fails. */
function RoleField({ account }: { account: CollabProvider }) {
  const [chosen, setChosen] = useState<CollabPermission>()
  const roles = getChatRoles()
  const current = roles.find(({ value }) => value === readChatRole(account))?.value ?? null
  const choose = async (permission: CollabPermission) => {
    setChosen(permission)
    try {
      await changeAccount(account.id, ({ config }) => ({ config: { ...config, permission } }))
      notificationHelper.showSuccess()
    } catch {
      setChosen(undefined)
      notificationHelper.showError()
    }
  }
  return (
    <Select
      aria-label={t('COLLAB.ACCOUNTS.WHO_OF', 'Who may add chats of {{name}}', { name: titleOfAccount(account) })}
      options={roles}
      value={chosen ?? current}
      onChange={(role) => void choose(role)}
    />
  )
}

/** It is saved as a whole, and others may have changed it since it was listed. */
async function changeAccount(id: string, change: (now: CollabProvider) => Partial<CollabProvider>): Promise<void> {
  const now = await collabProviderService.getProvider(id)
  if (!now) throw new Error('The account has been unlinked.')
  await collabProviderService.updateProvider({ ...now, ...change(now) })
}

const rename = ({ id, name }: CollabProvider) =>
  modalHelper
    .openRenameModal({
      name: name ?? '',
      options: { maxLength: 100, callback: (typed) => changeAccount(id, () => ({ name: typed })) },
    })
    .then(
      () => notificationHelper.showSuccess(),
      () => {},
    )

/** Linked once more, the account has none of them. */
const sayWhatGoes = ({ totalSubscriptions: count }: CollabProvider): string =>
  count > 0
    ? ` ${t(
        'COLLAB.ACCOUNTS.CHATS_GO',
        '{{count | one: Its chat | other: Its # chats}} will be removed, too, and no longer hear of what is new in channels.',
        { count },
      )}`
    : ''

async function unlink(account: CollabProvider): Promise<void> {
  const name = escapeHtml(titleOfAccount(account))
  const isSure = await askToDelete(
    t(
      'COLLAB.ACCOUNTS.UNLINK_QUESTION',
      "You are about to unlink the '{{name}}' account.{{chats}} Do you wish to proceed?",
      { name, chats: sayWhatGoes(account) },
    ),
    t('COLLAB.ACCOUNTS.UNLINK', 'Unlink'),
  )
  if (!isSure) return
  try {
    await collabProviderService.removeProvider(account.id)
    notificationHelper.showSuccess(t('COLLAB.ACCOUNTS.UNLINKED', "'{{name}}' has been unlinked.", { name }))
  } catch {
    notificationHelper.showError(t('COLLAB.ACCOUNTS.NOT_UNLINKED', "Error unlinking '{{name}}'.", { name }))
  }
}
