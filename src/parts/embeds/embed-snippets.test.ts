import { expect, test } from 'vitest'
import { matchEmbedSnippet } from '~/kit/rich-text/embed-snippets'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { useVideoSnippets } from './embed-snippets'

test('a film of the library plays in a text, by whichever address of the organisation it was pasted', async () => {
  const hostNames = { pages: '127.0.0.1', links: 'books.localhost', api: 'api.localhost', uploads: 'files.localhost' }
  await startInstance({ hostNames, as: jonas })
  const { videoSnippets } = useVideoSnippets()
  const shownAt = (host: string) => matchEmbedSnippet(`http://${host}/contents/films/kiln`, videoSnippets)?.as
  expect(['127.0.0.1', 'books.localhost', 'books.localhost.evil.example'].map(shownAt)).toEqual([
    'film',
    'film',
    undefined,
  ])
})
