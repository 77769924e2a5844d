import { BookOpen, FileText, type LucideIcon, MessageSquare, Plus, Users } from 'lucide-react'
import { articleEditors } from '~/data/pages/article-editors'
import { quickPostHelper } from '~/data/posts/quick-post-helper'
import { spacesHelper } from '~/data/spaces/spaces-helper'
import { IconButton } from '~/kit/buttons/icon-button'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
import { t } from '~/platform/texts/texts'
import { type CreatePermissions, useCreatePermissions } from './create-permissions'

/** All that somebody may create, behind one button. A single thing opens at once; whoever may create nothing has no button. */
export default function CreateButton() {
  const creations = listCreations(useCreatePermissions())
  const [only] = creations
  if (!only) return null
  if (creations.length === 1) return <PlusButton iconA11yMessage={only.label} onClick={only.begin} />

  const title = t('COMMON.ACTIONS.CREATE', 'Create')
  return (
    <LazyMenu
      title={title}
      align="end"
      items={creations}
      onAction={(value) => creations.find((creation) => creation.value === value)?.begin()}
      renderButton={({ onClick, ...trigger }) => (
        <PlusButton
          {...trigger}
          iconA11yMessage={title}
          onClick={() => {
            quickPostHelper.prepare()
            onClick()
          }}
        />
      )}
    />
  )
}

const PlusButton = (properties: Omit<Parameters<typeof IconButton>[0], 'icon'>) => (
  <IconButton {...properties} category="iconNeutral" size="small" icon={Plus} />
)

interface Creation {
  value: string
  label: string
  icon: LucideIcon
  begin(): void
}

function listCreations(may: CreatePermissions): Creation[] {
  const post = {
    value: 'post',
    label: t('EMPLOYEEAPP.CREATE.POST', 'Post'),
    icon: MessageSquare,
    // Whoever changes their mind has nothing to hear.
    begin: () => void quickPostHelper.openQuickPostModal().catch(() => {}),
  }
  const page = {
    value: 'page',
    label: t('EMPLOYEEAPP.CREATE.PAGE', 'Page'),
    icon: FileText,
    begin: () => articleEditors.beginPage(),
  }
  const story = {
    value: 'story',
    label: t('EMPLOYEEAPP.CREATE.STORY', 'Story'),
    icon: BookOpen,
    begin: () => articleEditors.beginStory(),
  }
  const space = {
    value: 'space',
    label:
      may.canCreateCommunities && !may.hasSpacesToChoose
        ? t('SPACES.KINDS.COMMUNITY', 'Community')
        : t('EMPLOYEEAPP.CREATE.SPACE', 'Space'),
    icon: Users,
    begin: () => void createSpace(),
  }
  return [
    ...(may.canPost ? [post] : []),
    ...(may.canCreatePages ? [page] : []),
    ...(may.canCreateStories ? [story] : []),
    ...(may.canCreateSpaces ? [space] : []),
  ]
}

/** People go on in what they have made. A channel has an editor of its own, in which they have been. */
async function createSpace(): Promise<void> {
  const space = await spacesHelper.openCreateSpaceModal().catch(() => undefined)
  if (space && space.type !== 'Channel') spacesHelper.openSpace({ ...space, name: '' })
}
