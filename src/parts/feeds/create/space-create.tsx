import type { SpaceRights } from '~/data/spaces/community-rules'
import { spacesHelper } from '~/data/spaces/spaces-helper'
import { widerStack } from '~/kit/styles/arranging.css'
import { LoadedForm } from '~/parts/editing/loaded-form'
import type { Screens } from '~/parts/screens/screen-registry'
import { t } from '~/platform/texts/texts'
import { CreateSpaceButton, NewSpaceFields, useNewSpace } from './new-space'

type Props = Screens['spaceCreate']

/** Starts a topic, a community or a channel inside a page. */
export default function SpaceCreate(props: Props) {
  return (
    <LoadedForm
      read={spacesHelper.canCreateSpaces}
      failure={t('SPACES.CREATE.NOT_LOADED', 'What you may create didn’t load.')}
    >
      {(rights) => <Form {...props} rights={rights} />}
    </LoadedForm>
  )
}

function Form({ options = {}, onSpaceCreated, rights }: Props & { rights: SpaceRights }) {
  const space = useNewSpace(options, rights, ({ id, type }) => onSpaceCreated(id, type))
  return (
    <div className={widerStack}>
      <NewSpaceFields space={space} />
      <div>
        <CreateSpaceButton space={space} />
      </div>
    </div>
  )
}
