import type { PostAuthor } from '~/data/posts/post'
import { AvatarStack } from '~/kit/media/avatar-stack'
import { PersonName } from '~/parts/users/person-name'
import { getUserProfileImage } from '~/platform/requests/media-addresses'

/** The faces of those who wrote something; two have room. */
export const AuthorFaces = ({ authors }: { authors: PostAuthor[] }) => (
  <AvatarStack
    items={authors.map(({ userId, displayName }) => ({
      id: userId,
      text: displayName,
      url: getUserProfileImage(userId),
    }))}
    maxAvatars={2}
    total={Math.min(authors.length, 2)}
  />
)

export const AuthorNames = ({ authors }: { authors: PostAuthor[] }) =>
  authors.map(({ userId, displayName }, index) => (
    <span key={userId}>
      {index > 0 && ', '}
      <PersonName id={userId} name={displayName} />
    </span>
  ))
