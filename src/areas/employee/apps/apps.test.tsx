import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { appLink, appLinkCategory } from '~instance/app-links/app-link'
import { AppLinksEnums } from '~/platform/enums/app-links-enums'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { AppLinksGrid } from './app-links-grid'

const [everyDay, money] = [appLinkCategory({ name: 'Every day' }), appLinkCategory({ name: 'Money' })]
const promotedTo = [AppLinksEnums.PromotionType.AppSection]

test('people find the apps of their section, by category', async () => {
  await startInstance({
    as: jonas,
    appLinkCategories: [everyDay, money],
    appLinks: [
      appLink({ name: 'Lunch', categoryId: everyDay.id, promotedTo }),
      appLink({ name: 'Payslips', categoryId: money.id, promotedTo }),
      appLink({ name: 'Only at home', promotedTo: [AppLinksEnums.PromotionType.HomeWidget] }),
    ],
  })
  drawWithTexts(<AppLinksGrid />)
  const names = () => screen.queryAllByRole('heading').map(({ textContent }) => textContent)
  await waitFor(() => expect(names()).toEqual(['Lunch', 'Payslips']))
  await userEvent.click(screen.getByRole('button', { name: 'Money' }))
  await waitFor(() => expect(names()).toEqual(['Payslips']))
})
