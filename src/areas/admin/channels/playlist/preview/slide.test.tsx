import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { content } from '~instance/library/content'
import { contentIn } from '~instance/playlists/playlist'
import { startInstance } from '~/testing/instance'
import { maya, millYard } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { readPreviewItems } from './preview-items'
import { Slide } from './slide'

test('a page from elsewhere shows itself, and a written one what stands in it', async () => {
  const contents = [
    content({ name: 'Tides', type: 'Web_Page', fileName: 'tides.wpg', url: 'https://tides.example/harbour' }),
    content({ name: 'Rules', type: 'HTML_Text', fileName: 'rules.html', text: '<p>Turn off the lights</p>' }),
  ]
  const mill = channel({ name: 'Mill', networkId: millYard.id })
  const playlistSources = contents.map((one) => contentIn(mill, one))
  await startInstance({ as: maya, channels: [mill], contents, playlistSources })

  const items = await readPreviewItems({ id: mill.id, origin: null })
  drawWithTexts(items.map((item) => <Slide key={item.id} item={item} isPlaying={false} onEnd={() => {}} />))
  expect((await screen.findByTitle('Tides')).getAttribute('src')).toBe('https://tides.example/harbour')
  expect((await screen.findByTitle('Rules')).getAttribute('srcdoc')).toContain('Turn off the lights')
})
