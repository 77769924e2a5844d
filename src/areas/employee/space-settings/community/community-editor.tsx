import { useCommunity } from '~/parts/communities/community-queries'
import { useEmailAccountConfigurations } from '~/parts/feeds/email-account'
import { isMissing } from '~/parts/editing/open-record'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import type { Screens } from '~/parts/screens/screen-registry'
import { DeleteSpace } from '../delete-space'
import { MissingSpace } from '../missing-space'
import { SpaceEditor } from '../space-editor'
import { type InDialog, useSpaceEditing } from '../use-space-editing'
import { listCommunityTabs } from './community-tabs'

/** All settings of a community. */
export default function CommunityEditor({ communityId, ...props }: Screens['communityEdit'] & InDialog) {
  const editing = useSpaceEditing({ id: communityId, ...props })
  const { data: community, error, refetch } = useCommunity(communityId)
  const { data: { dailyLimit = 0 } = {} } = useEmailAccountConfigurations()
  const tabs = listCommunityTabs({ canMail: dailyLimit > 0, permission: community?.permission })
  const mayChange = permissionHelper.canWrite(community?.permission)
  const { Panel } = tabs.find(({ value }) => value === editing.activeTab) ?? {}
  return (
    <SpaceEditor
      editing={editing}
      name={community?.name}
      tabs={mayChange ? tabs : []}
      menu={
        community &&
        permissionHelper.canDelete(community.permission) && (
          <DeleteSpace space={{ ...community, type: FeedEnums.FeedSubType.Community }} onDeleted={editing.onClose} />
        )
      }
    >
      {community && mayChange && Panel ? (
        <Panel community={community} onTabClick={editing.onTabClick} onClose={editing.onClose} />
      ) : (
        <MissingSpace
          isRefused={community !== undefined && !mayChange}
          isGone={isMissing(error)}
          hasFailed={error !== null}
          goneTitle={t('SPACES.EDITOR.COMMUNITY_GONE', 'This community isn’t here anymore')}
          onTryAgain={() => void refetch()}
        />
      )}
    </SpaceEditor>
  )
}
