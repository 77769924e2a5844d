import { useCurrentStateAndParams } from '@uirouter/react'
import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { CollabChat } from '~/data/chats/chat'
import { chatEvents } from '~/data/chats/chat-events'
import { collabProviderService } from '~/data/chats/collab-provider-service'
import { collabSubscriptionService } from '~/data/chats/collab-subscription-service'
import { PageAction } from '~/kit/layout/admin-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { KeptTabPanels, Tab, TabList, TabPanel, Tabs } from '~/kit/navigation/tabs'
import { tabs as tabRow } from '~/parts/editing/editing.css'
import { EditorAction, EditorPage } from '~/parts/editing/editor-page'
import { MissingRecord } from '~/parts/editing/editor-states'
import { createOpenRecord, isMissing } from '~/parts/editing/open-record'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { titleOfChat } from '../chat-names'
import { mayFollowThrough } from '../chat-roles'
import { addChannels, ClbChatChannels } from './chat-channels'
import { ClbChatSettings } from './chat-settings'
import { ClbContentGrid } from './content-grid'

/** One chat: which channels it follows, what it was told, and what holds for that. */
export default function ClbChat() {
  const { id } = useCurrentStateAndParams().params
  return <ChatPage key={id} id={id} />
}

const ChatPage = observer(function ChatPage({ id }: { id: string }) {
  const [open] = useState(() =>
    createOpenRecord(
      () => collabSubscriptionService.getChat(id),
      (onChange) => chatEvents.subscribe(({ item }) => item.id === id && onChange()),
    ),
  )
  useEffect(() => open.follow(), [open])
  const { item, failure } = open
  const chat = isMissing(failure) ? undefined : item
  return (
    <EditorPage title={chat ? titleOfChat(chat) : t('COLLAB.CHAT.TITLE', 'Chat')} list="clb.home.chats">
      {chat ? (
        <ChatTabs chat={chat} />
      ) : (
        <MissingRecord
          failure={failure}
          goneTitle={t('COLLAB.CHAT.GONE', 'This chat doesn’t follow channels anymore')}
          list="clb.home.chats"
          onTryAgain={() => void open.read()}
        />
      )}
    </EditorPage>
  )
})

/** As the address names them. */
const tabs = ['', 'posts', 'settings']

function ChatTabs({ chat }: { chat: CollabChat }) {
  const isReadOnly = !useMayChange(chat)
  const { tab } = useCurrentStateAndParams().params
  const show = (index: number) => void routerService.changeParameters({ tab: tabs[index] || null }, 'replace')
  const add = async () => {
    if (await addChannels(chat)) show(0)
  }
  return (
    <>
      {!isReadOnly && (
        <EditorAction>
          <PageAction icon={Plus} onClick={() => void add()}>
            {t('COLLAB.CHAT.ADD_CHANNELS', 'Add channels')}
          </PageAction>
        </EditorAction>
      )}
      <Tabs index={Math.max(0, tabs.indexOf(tab ?? ''))} onChange={show}>
        <div className={tabRow}>
          <TabList aria-label={titleOfChat(chat)}>
            <Tab>{t('COLLAB.CHAT.CHANNELS', 'Channels')}</Tab>
            <Tab>{t('COLLAB.CHAT.POSTS', 'Posts')}</Tab>
            <Tab>{t('COMMON.LABELS.SETTINGS', 'Settings')}</Tab>
          </TabList>
        </div>
        <KeptTabPanels>
          <TabPanel>
            <ClbChatChannels chat={chat} isReadOnly={isReadOnly} />
          </TabPanel>
          <TabPanel>
            <ClbContentGrid chat={chat} isReadOnly={isReadOnly} />
          </TabPanel>
          <TabPanel>
            <ClbChatSettings chat={chat} isReadOnly={isReadOnly} />
          </TabPanel>
        </KeptTabPanels>
      </Tabs>
    </>
  )
}

/** Its account says who may. Where that can't be read, the server has the last word. */
function useMayChange({ providerId }: CollabChat): boolean {
  const { result: account, hasFailed } = useLoaded(() => collabProviderService.getProvider(providerId))
  return hasFailed || (account !== undefined && mayFollowThrough(account ?? {}))
}
