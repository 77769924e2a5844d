import { resourceAdministrationClient } from '~/data/reservations/places/resource-administration-client'
import { askToDelete } from '~/platform/ask-to-delete'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'

/** Asks first, in these words. Answers whether the place is gone, and says so itself when it couldn't be deleted. */
export async function deletePlace(id: string, question: string): Promise<boolean> {
  const isSure = await askToDelete(question)
  if (!isSure) return false
  try {
    await resourceAdministrationClient.deleteResource(id)
    return true
  } catch (reason) {
    tellFailure(reason, t('RESERVATIONS.RESOURCES.NOT_DELETED', 'Failed to delete the resource. Please try again'))
    return false
  }
}
