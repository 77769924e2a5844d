import { expect, test } from 'vitest'
import { post } from '~instance/posts/post'
import { homepage } from '~instance/theme/homepage'
import { widget } from '~instance/theme/homepage-widget'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { millYard, ownAccount } from '~/testing/people'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const wish = { label: 'Where is the kiln?', message: 'Where is the kiln?' }
const open = openBrowser({
  accounts: [{ ...ownAccount, features: { [PlatformEnums.Features.ConversationalAssistants.name]: true } }],
  posts: [post({ title: 'The kiln stands in the yard', postType: 'Story' })],
  homepages: [
    homepage({
      locationId: millYard.id,
      layout: {
        columns: [{ name: 'News', isPrimary: true }],
        widgets: [widget('ConversationalAi', { options: [wish] })],
      },
    }),
  ],
})

test.each<Size>(['phone', 'desk'])('on a %s the assistant’s sources lead to their posts and back', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Hannah', '#!/browse')
  await page.getByRole('button', { name: wish.label }).click()
  const source = page.getByRole('dialog').getByRole('button', { name: /^The kiln stands/ })
  await source.waitFor()
  await expectUsable(page)
  await source.click()
  await page.getByRole('heading', { name: 'The kiln stands in the yard' }).waitFor()
  await page.goBack()
  await source.waitFor()
  expect(complaints).toEqual([])
})
