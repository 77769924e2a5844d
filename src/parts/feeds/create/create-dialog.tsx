import { useEffect } from 'react'
import type { SpaceRights } from '~/data/spaces/community-rules'
import type { NewSpace } from '~/data/spaces/space'
import { spacesHelper } from '~/data/spaces/spaces-helper'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { ReadFirst } from '~/parts/editing/read-first'
import type { DialogProps } from '~/platform/dialogs'
import { routerService } from '~/platform/router/router'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { CreateSpaceButton, NewSpaceFields, useNewSpace } from './new-space'

type Props = DialogProps<'spacesCreateModal'>

/** Starts a topic, a community or a channel, whichever people may. */
export default function SpacesCreateModal(dialog: Props) {
  return (
    <ReadFirst
      title={nameCreation(dialog.resolve.options?.type)}
      read={spacesHelper.canCreateSpaces}
      failure={t('SPACES.CREATE.NOT_LOADED', 'What you may create didn’t load.')}
    >
      {(rights) => <Body {...dialog} rights={rights} />}
    </ReadFirst>
  )
}

function Body({ rights, ...dialog }: Props & { rights: SpaceRights }) {
  const { resolve, close, dismiss, guard } = dialog
  const space = useNewSpace(resolve.options ?? {}, rights, (created) => {
    close(created)
    // Others are in the list from which people came.
    if (created.type === 'Channel') void routerService.navigate('channels.directory.channels')
  })
  const { isChanged, kinds } = space
  const [onlyKind] = kinds.length === 1 ? kinds : []
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  return (
    <>
      <ModalHeader>{nameCreation(onlyKind?.value)}</ModalHeader>
      <ModalBody>
        <NewSpaceFields space={space} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <CreateSpaceButton space={space} />
      </ModalFooter>
    </>
  )
}

function nameCreation(type: NewSpace['type'] | undefined): string {
  if (type === 'Community') return t('SPACES.ACTIONS.CREATE_COMMUNITY', 'Create Community')
  return type === 'Topic'
    ? t('SPACES.ACTIONS.CREATE_TOPIC', 'Create Topic')
    : t('SPACES.ACTIONS.CREATE', 'Create Space')
}
