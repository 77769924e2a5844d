import { observer } from 'mobx-react-lite'
import { communityClient } from '~/data/feeds/community-client'
import type { PostTarget, PraisedPerson } from '~/data/posts/writing/written-post'
import { userService } from '~/data/users/user-service'
import type { RowRange } from '~/kit/fields/suggestions'
import { type PickedPerson, pickedPerson } from '~/parts/users/person-rows'
import { UsersField } from '~/parts/users/user-field'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { useShareboxContext } from '../sharebox-context'
import { ShareboxEditor } from '../sharebox-editor'
import { EarlierTitleField, type TypeFormProps } from '../title-field'
import { PraisePicker } from './praise-picker'
import { findPrivateCommunityMembers, getPrivateCommunityIds } from './private-communities'

/** A praise: what for, for whom, and why. */
export const PraiseComposerContainer = observer(function PraiseComposerContainer({ toolbar }: TypeFormProps) {
  const { praise, feeds } = useShareboxContext().sharebox.post
  return (
    <>
      <EarlierTitleField />
      <PraisePicker selectedType={praise.praiseType} onSelect={(praiseType) => change(praise, { praiseType })} />
      <UsersField
        label={t('EMPLOYEEAPP.SHAREBOX.LABELS.COLLEAGUES', 'Whom would you like to praise?')}
        value={praise.praisedPeople.map(toPicked)}
        onChange={(people) => change(praise, { praisedPeople: people.flatMap(toPraised) })}
        find={(keywords, page) => findColleagues(feeds, keywords, page)}
      />
      <ShareboxEditor toolbar={toolbar} label={t('EMPLOYEEAPP.SHAREBOX.LABELS.PRAISE_TEXT', 'What have they done?')} />
    </>
  )
})

/** Everybody else who can read it. */
async function findColleagues(feeds: readonly PostTarget[], keywords: string, page: RowRange) {
  const { getCommunity } = communityClient
  const privateIds = await getPrivateCommunityIds({ communities: feeds, getCommunity: (id) => getCommunity(id) })
  const { items, size } =
    privateIds.length > 0
      ? await findPrivateCommunityMembers(privateIds, keywords, page)
      : await userService
          .getProfilesUsers({ ...page, keywords, sortBy: 'name', status: 'active' })
          .map((found) => ({ items: found.items.map(pickedPerson), size: found.size }))
  const me = permissionHelper.getCurrentUserId()
  return { items: items.filter(({ id }) => id !== me), size }
}

const toPicked = ({ id, name, email, avatar }: PraisedPerson): PickedPerson => ({
  id,
  name,
  ...(email && { email }),
  iconModel: { name, thumbnail: avatar ?? null },
})

const toPraised = ({ id, name, email, iconModel }: PickedPerson): PraisedPerson[] =>
  id ? [{ id, name, ...(email && { email }), ...(iconModel?.thumbnail && { avatar: iconModel.thumbnail }) }] : []
