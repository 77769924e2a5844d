import { Pressable } from '~/kit/buttons/pressable'
import { getKindName, openProfile, type ProfileKind } from './profile-kind'
import { link } from './profile-parts.css'

interface Props {
  kind: ProfileKind
  id: string
  name: string
}

/** A name that leads to its own profile. */
export const ProfileLink = ({ kind, ...thing }: Props) => (
  <Pressable className={link} onClick={() => openProfile(kind, thing)}>
    <bdi>{thing.name || getKindName(kind)}</bdi>
  </Pressable>
)
