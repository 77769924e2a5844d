import { useCurrentStateAndParams } from '@uirouter/react'
import { FileText } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { Topic } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { pagesHelper } from '~/data/pages/pages-helper'
import { hasCommunities } from '~/data/extensions/built-in-extensions'
import { PageAction } from '~/kit/layout/admin-page'
import { ScreenView } from '~/kit/layout/screen-view'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { EditorAction, EditorPage } from '~/parts/editing/editor-page'
import { MissingRecord } from '~/parts/editing/editor-states'
import { createOpenRecord } from '~/parts/editing/open-record'
import { StateTabs } from '~/parts/editing/state-tabs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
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
      (onChange) => follow(id, onChange),
    ),
  )
  useEffect(() => open.follow(), [open])
  const { item: topic, failure } = open
  const list = hasCommunities() ? 'spaces.directory' : 'pages.directory.topics'
  return (
    <EditorPage title={topic?.name || t('COMMON.RESOURCES.TOPIC', 'Topic')} list={list}>
      {topic ? (
        <OpenTopicContext value={topic}>
          <EditorAction>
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

const follow = (id: string, onChange: () => void) =>
  pagesHelper.subscribe(({ type, state, items }) => {
    const isChanged = type === ConsoleEventEnums.Pages.TopicUpdate && state === 'success'
    if (isChanged && items.some((item) => item.id === id)) onChange()
  })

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
