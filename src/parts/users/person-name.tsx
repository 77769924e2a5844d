import { useState } from 'react'
import { userProfileHelper } from '~/data/users/user-profile-helper'
import { MicroProfile } from './micro-profile'
import * as styles from './person-name.css'

interface Props {
  id: string
  name: string
}

/** Somebody's name in a card or a text. It leads to their page, and the pointer on it opens their small card. */
export function PersonName({ id, name }: Props) {
  const [isNear, setIsNear] = useState(false)
  return (
    <span className={styles.person} onPointerEnter={() => setIsNear(true)} onPointerLeave={() => setIsNear(false)}>
      <button type="button" className={styles.name} onClick={() => void userProfileHelper.goToUserProfile(id)}>
        <bdi>{name}</bdi>
      </button>
      {isNear && <MicroProfile userId={id} show isCentered={false} gap={6} />}
    </span>
  )
}
