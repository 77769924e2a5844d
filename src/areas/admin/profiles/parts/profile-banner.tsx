import { Pencil } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from '~/kit/buttons/button'
import { findState, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { type ProfileKind, getKindName } from './profile-kind'
import * as styles from './profile-parts.css'

interface Props {
  kind: ProfileKind
  picture: ReactNode
  description?: string
  /** The state in which people change it, as far as they may. It is offered once its screen is there. */
  editor?: { state: string; id: string }
}

/** What the thing looks like and is, below its name. */
export function ProfileBanner({ kind, picture, description, editor }: Props) {
  const page = editor && findState(editor.state, { id: editor.id })
  const href = page && routerService.getHrefOf(page)
  return (
    <div className={styles.banner}>
      {picture}
      <div className={styles.words}>
        <p className={styles.kind}>{getKindName(kind)}</p>
        {description && <p dir="auto">{description}</p>}
      </div>
      {href && (
        <Button category="blind" size="small" icon={Pencil} href={href}>
          {t('COMMON.ACTIONS.EDIT', 'Edit')}
        </Button>
      )}
    </div>
  )
}
