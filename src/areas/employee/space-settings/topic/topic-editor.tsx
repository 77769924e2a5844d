import { useEmailAccountConfigurations } from '~/parts/feeds/email-account'
import { useTopic } from '~/parts/feeds/topic-queries'
import { isMissing } from '~/parts/editing/open-record'
import type { Screens } from '~/parts/screens/screen-registry'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { DeleteSpace } from '../delete-space'
import { MissingSpace } from '../missing-space'
import { SpaceEditor } from '../space-editor'
import { type InDialog, useSpaceEditing } from '../use-space-editing'
import { listTopicTabs } from './topic-tabs'

/** All settings of a topic. */
export default function TopicEditor({ topicId, onDelete, ...props }: Screens['topicEdit'] & InDialog) {
  const editing = useSpaceEditing({ id: topicId, ...props })
  const { data: topic, error, refetch } = useTopic(topicId)
  const { data: { dailyLimit = 0 } = {} } = useEmailAccountConfigurations()
  const tabs = listTopicTabs({ canMail: dailyLimit > 0, permission: topic?.permission })
  const mayChange = permissionHelper.canWrite(topic?.permission)
  const { Panel } = tabs.find(({ value }) => value === editing.activeTab) ?? {}
  const leaveDeleted = () => {
    editing.onClose(true)
    onDelete?.()
  }
  return (
    <SpaceEditor
      editing={editing}
      name={topic?.name}
      tabs={mayChange ? tabs : []}
      menu={
        topic &&
        permissionHelper.canDelete(topic.permission) && (
          <DeleteSpace space={{ ...topic, type: FeedEnums.FeedSubType.Topic }} onDeleted={leaveDeleted} />
        )
      }
    >
      {topic && mayChange && Panel ? (
        <Panel topic={topic} onTabClick={editing.onTabClick} onClose={editing.onClose} />
      ) : (
        <MissingSpace
          isRefused={topic !== undefined && !mayChange}
          isGone={isMissing(error)}
          hasFailed={error !== null}
          goneTitle={t('PAGES.TOPIC.GONE', 'This topic isn’t here anymore')}
          onTryAgain={() => void refetch()}
        />
      )}
    </SpaceEditor>
  )
}
