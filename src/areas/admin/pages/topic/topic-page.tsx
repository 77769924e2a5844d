import { useCurrentStateAndParams } from '@uirouter/react'
import { FileText, Settings } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { Topic } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { pagesHelper } from '~/data/pages/pages-helper'
import { hasCommunities } from '~/data/extensions/built-in-extensions'
import { spacesHelper } from '~/data/spaces/spaces-helper'
import { PageAction } from '~/kit/layout/admin-page'
import { ScreenView } from '~/kit/layout/screen-view'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { EditorAction, EditorPage } from '~/parts/editing/editor-page'
import { MissingRecord } from '~/parts/editing/editor-states'
import { createOpenRecord } from '~/parts/editing/open-record'
import { StateTabs } from '~/parts/editing/state-tabs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { OpenTopicContext } from './open-topic'

/** Whom a topic is for, who may work on it, and what people may do with its pages. */
export default function TopicPage() {
  const { id } = useCurrentStateAndParams().params
  return <TopicEditor key={id} id={id} />
}

const TopicEditor = observer(function TopicEditor({ id }: { id: string }) {
  const [open] = useState(() =>
    createOpenRecord(
      () => topicApiService.getTopic(id),
      (onChange) => hearOf(TopicUpdate, id, onChange),
    ),
  )
  useEffect(() => open.follow(), [open])
  const { item: topic, failure } = open
  const list = hasCommunities() ? 'spaces.directory' : 'pages.directory.topics'
  useEffect(() => hearOf(TopicDelete, id, () => void routerService.navigate(list)), [id, list])
  return (
    <EditorPage title={topic?.name || t('COMMON.RESOURCES.TOPIC', 'Topic')} list={list}>
      {topic ? (
        <OpenTopicContext value={topic}>
          <EditorAction>
            {permissionHelper.canDelete(topic.permission) && (
              <PageAction category="secondary" icon={Settings} onClick={() => void openAllSettings(topic)}>
                {t('PAGES.TOPIC.ALL_SETTINGS', 'All settings')}
              </PageAction>
            )}
            <PageAction
              icon={FileText}
              href={routerService.getHref('pages.directory.pages', { id, name: topic.name }) ?? undefined}
            >
              {t('PAGES.TOPIC.ITS_PAGES', 'Its pages')}
            </PageAction>
          </EditorAction>
          <PagesEditTopicSettings topic={topic} />
        </OpenTopicContext>
      ) : (
        <MissingRecord
          failure={failure}
          goneTitle={t('PAGES.TOPIC.GONE', 'This topic isn’t here anymore')}
          list={list}
          onTryAgain={() => void open.read()}
        />
      )}
    </EditorPage>
  )
})

const { TopicDelete, TopicUpdate } = ConsoleEventEnums.Pages

/** The answer stops it. */
const hearOf = (wanted: typeof TopicDelete | typeof TopicUpdate, id: string, onEvent: () => void) =>
  pagesHelper.subscribe(({ type, state, items }) => {
    if (type === wanted && state === 'success' && items.some((item) => item.id === id)) onEvent()
  })

/** Also what it is called, how it looks, and the order of its pages. This page hears of what changes there. */
const openAllSettings = ({ id, name, permission }: Topic) =>
  spacesHelper.openEditor({ id, name, type: FeedEnums.FeedSubType.Topic, permission })

/** Links also reach people who can only read it. */
function PagesEditTopicSettings({ topic: { id, permission } }: { topic: Topic }) {
  const params = { id }
  if (!permissionHelper.canWrite(permission)) {
    return (
      <EmptyState
        size="big"
        imageSrc="images/lgcta/no-permissions.svg"
        title={t('CHANNELS.EDITOR.REFUSED', 'There is nothing that you can change here')}
        text={t('PAGES.TOPIC.REFUSED_HINT', 'Whoever runs this topic can give you the right to.')}
      />
    )
  }
  return (
    <>
      <StateTabs
        aria-label={t('COMMON.RESOURCES.TOPIC', 'Topic')}
        tabs={[
          { state: 'pages.topics.publish', params, label: t('PAGES.TOPIC.AUDIENCE', 'Audience') },
          // Only those who run it give rights.
          ...(permissionHelper.canDelete(permission)
            ? [
                {
                  state: 'pages.topics.settings.permissions' as const,
                  params,
                  label: t('COMMON.LABELS.PERMISSIONS', 'Permissions'),
                },
              ]
            : []),
          { state: 'pages.topics.settings.social', params, label: t('PAGES.TOPIC.SOCIAL', 'Social') },
        ]}
      />
      <ScreenView />
    </>
  )
}
