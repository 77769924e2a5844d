import { useRef, useState } from 'react'
import type { PostAuthor } from '~/data/posts/post'
import { Pressable } from '~/kit/buttons/pressable'
import { AvatarStack } from '~/kit/media/avatar-stack'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { row as faceRow } from '~/kit/styles/arranging.css'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { UserList } from '~/parts/users/user-list-dialog'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

/** Who wrote something, in a cell: the first three faces. A tap on them names all. */
export function PageAuthorsCard({ authors }: { authors: readonly PostAuthor[] }) {
  const [isOpen, setIsOpen] = useState(false)
  const faces = useRef<HTMLElement>(null)
  if (authors.length === 0) return null
  const people = authors.map(({ userId, displayName }) => ({ id: userId, name: displayName }))
  const title = t('POSTS.COLUMNS.AUTHORS', 'Authors')
  return (
    <>
      <Pressable
        ref={faces}
        className={faceRow}
        aria-label={`${title}: ${arrayToLabel(people.map(({ name }) => name))}`}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(true)}
      >
        <span aria-hidden className={faceRow}>
          <AvatarStack
            size={28}
            maxAvatars={3}
            items={people.map(({ id, name }) => ({ id, text: name, url: getUserProfileImage(id) }))}
          />
        </span>
      </Pressable>
      <FloatingPanel isOpen={isOpen} onClose={() => setIsOpen(false)} triggerRef={faces} title={title}>
        <PlacedScreen Screen={UserList} properties={{ users: people }} />
      </FloatingPanel>
    </>
  )
}
