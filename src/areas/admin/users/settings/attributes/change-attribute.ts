import type { CustomAttributeDefinition } from '~/data/users/user-attribute'
import { userAttributesService } from '~/data/users/user-attributes-service'

/** The server replaces the whole attribute, so the rest goes along as it is now: a colleague may have changed it. */
export async function changeAttribute(
  id: string,
  changes: Partial<CustomAttributeDefinition>,
): Promise<CustomAttributeDefinition | null> {
  const current = await userAttributesService.getCustomAttribute(id)
  if (!current) throw new Error('The attribute is gone.')
  const { description, displayName, propertyName, icon, inputType, isRequired, isVisible, sourceType } = current
  const kept = { description, displayName, propertyName, icon, inputType, isRequired, isVisible, sourceType }
  return userAttributesService.updateCustomAttribute(id, { ...kept, ...changes })
}
