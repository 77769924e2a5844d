import { defineService } from '../core/service'
import { forGuests } from '../visitors/guests'
import { accountOperations } from './account-themes'
import { homepageOperations } from './homepages'

/** How the organisation has set up its app. */
export const service = defineService({
  operations: { ...accountOperations, ...homepageOperations },
  // Whose guests they are.
  guestOperations: forGuests(accountOperations, ['GET /accounts/:id']),
})
