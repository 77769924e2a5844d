import { Ellipsis, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { browseNavbarService } from '~/data/navigation/navbar-service'
import { type Space, spacesHelper } from '~/data/spaces/spaces-helper'
import { IconButton } from '~/kit/buttons/icon-button'
import { Checkbox } from '~/kit/fields/checkbox'
import { Menu } from '~/kit/overlays/menu'
import { DeleteConfirmModal } from '~/kit/overlays/modal'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { router, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

interface Props {
  space: Space
  onDeleted(hasChanged: true): void
}

/** Does away with a topic or a community, once people have confirmed it twice. When it fails, they stay where they are. */
export function DeleteSpace({ space, onDeleted }: Props) {
  const [isAsking, setIsAsking] = useState(false)
  const [isConfirmed, setIsConfirmed] = useState(false)
  const [isDeleting, setIsDeleting] = useState(false)
  const isCommunity = space.type === FeedEnums.FeedSubType.Community
  const cancel = () => {
    setIsAsking(false)
    setIsConfirmed(false)
  }
  const remove = async () => {
    setIsDeleting(true)
    try {
      await spacesHelper.deleteForGood(space)
    } catch {
      // People have been told.
      setIsDeleting(false)
      return cancel()
    }
    onDeleted(true)
    if (isOnItsPage(space)) browseNavbarService.goBack()
  }
  const more = t('COMMON.ACTIONS.MORE', 'More')
  return (
    <>
      <Menu
        title={more}
        align="end"
        items={[{ value: 'delete', label: t('COMMON.ACTIONS.DELETE', 'Delete'), icon: Trash2, isNegative: true }]}
        onAction={() => setIsAsking(true)}
      >
        <IconButton category="iconNeutral" size="small" icon={Ellipsis} iconA11yMessage={more} />
      </Menu>
      <DeleteConfirmModal
        isDeleteModalOpen={isAsking}
        title={
          isCommunity
            ? t('EMPLOYEEAPP.COMMUNITY.DELETE.COMMUNITY_TITLE', 'Delete this community?')
            : t('EMPLOYEEAPP.TOPIC_PAGE.DELETE.TITLE', 'Delete this topic?')
        }
        isDeleteButtonDisabled={!isConfirmed || isDeleting}
        onDelete={() => void remove()}
        onCancel={cancel}
      >
        <p>
          {isCommunity
            ? t('EMPLOYEEAPP.COMMUNITY.DELETE.COMMUNITY_SUBTITLE', 'Its posts, files and members go with it.')
            : t('EMPLOYEEAPP.TOPIC_PAGE.DELETE.SUBTITLE', 'Pages that are only here become drafts.')}
        </p>
        <Checkbox
          id={space.id}
          label={t('EMPLOYEEAPP.COMMUNITY.DELETE.COMMUNITY_BILINE', 'I know that this can’t be undone.')}
          checked={isConfirmed}
          onChange={({ target }) => setIsConfirmed(target.checked)}
        />
      </DeleteConfirmModal>
    </>
  )
}

/** There is nothing left to see on it. */
function isOnItsPage({ id, type }: Space): boolean {
  const state = type === FeedEnums.FeedSubType.Community ? 'browse.community' : 'browse.topic'
  return router.globals.current.name === state && routerService.getParameter('id') === id
}
