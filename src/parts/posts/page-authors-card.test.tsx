import { screen } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { test } from 'vitest'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { PageAuthorsCard } from './page-authors-card'

test('whoever rests on an author in a list of the console sees who that is', async () => {
  pretendDesk()
  await startInstance({ people: [{ ...maya, jobTitle: 'Managing director' }, jonas], as: jonas })
  const user = userEvent.setup()
  drawWithTexts(<PageAuthorsCard authors={[{ userId: maya.id, displayName: maya.displayName }]} />)
  await user.click(screen.getByRole('button', { name: /^Authors/ }))
  await user.hover(await screen.findByRole('button', { name: new RegExp(maya.firstName) }))
  await screen.findByText('Managing director')
})
