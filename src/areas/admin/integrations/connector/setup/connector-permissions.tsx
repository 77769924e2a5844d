import { useState } from 'react'
import type { ConnectorPermission } from '~/data/feed-connectors/connector'
import type { TargetTag } from '~/data/targets/target'
import { targetTag } from '~/data/targets/target-tag'
import { userService } from '~/data/users/user-service'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { t } from '~/platform/texts/texts'

interface Props {
  permissions: readonly ConnectorPermission[]
  onChange(permissions: ConnectorPermission[]): void
}

/** Who, besides owners, may use a connector in their channels. */
export function ConnectorPermissions(props: Props) {
  const { result } = useLoaded(() => Promise.all(props.permissions.map(nameTarget)))
  return result ? <People {...props} start={result} /> : <Skeleton height={80} />
}

function People({ permissions, onChange, start }: Props & { start: TargetTag[] }) {
  const [people, setPeople] = useState(start)
  const onPermissionsInputChange = (tags: TargetTag[]) => {
    setPeople(tags)
    onChange(
      tags.map(
        ({ id, tagType }) =>
          permissions.find(({ targetId }) => targetId === id) ?? {
            targetId: id,
            targetType: tagType,
            accessLevel: FeedConnectorEnums.AccessLevel.Read,
          },
      ),
    )
  }
  return (
    <UserTagsInput
      label={t('CONNECTORS.SETUP.PERMISSIONS', 'Who else may use it')}
      hint={t(
        'CONNECTORS.SETUP.PERMISSIONS_HINT',
        'They can bring its posts into their own channels. Owners always can.',
      )}
      model={people}
      onChange={onPermissionsInputChange}
    />
  )
}

const groupType = 'user-group'

/** Whoever can't be read keeps the right all the same. */
async function nameTarget({ targetId, targetType }: ConnectorPermission): Promise<TargetTag> {
  const isGroup = targetType.toLowerCase().replace('-', '') === 'usergroup'
  const found = await (isGroup ? userService.getUserGroup(targetId) : userService.getProfileUser(targetId)).then(
    (record) => record,
    () => null,
  )
  const name = found?.name || t('CONNECTORS.SETUP.SOMEBODY', 'Somebody unknown')
  return targetTag({ id: targetId, name, tagType: isGroup ? groupType : 'user' })
}
