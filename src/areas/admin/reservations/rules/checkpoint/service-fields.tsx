/*
 * Lets people pick a service and then one of its menus, and writes both into the value of the
 * rule. The menu field is drawn only while a service is chosen, and its search is limited to that
 * service. Every choice replaces the whole value, so another service drops the menu of the one
 * before. Choosing a menu also sets the name, icon and closing time of the rule in the same
 * change. Both fields share one input that holds a single tag.
 */
import { useState } from 'react'
import { Utensils } from 'lucide-react'
import type { ReservationRule, RuleValue } from '~/data/reservations/rules/reservation-rule'
import { ancillaryApiService } from '~/data/workplace-services/ancillary-api-service'
import type { ServiceMenu } from '~/data/workplace-services/workplace-service'
import type { FieldTexts } from '~/kit/fields/field-frame'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import type { Tag } from '~/kit/fields/tags'
import { t } from '~/platform/texts/texts'
import { useOrderedNames } from '../ordered-names'
import { cateringIcon } from './checkpoint-draft'

interface Props {
  value: RuleValue
  onChange: (changed: Partial<ReservationRule>) => void
}

/** From which menu people order. */
export function ServiceFields({ value, onChange }: Props) {
  const { serviceId = '', menuId = '' } = value
  // The hook takes rules, so the value is wrapped in one with a blank id and category. A name
  // found this way comes before the one stored with the value, and “…” stands there when neither
  // is known.
  const { services, menus } = useOrderedNames([{ id: '', category: '', type: 'Service', value }])
  const chooseService = (service: SuggestionRow | undefined) => {
    // Choosing the same service again has to stop here, because the value built below has no menu
    // and would drop the chosen one.
    if (service?.id === serviceId) return
    onChange({ value: service ? { serviceId: service.id, serviceName: service.name } : {} })
  }
  /** Orders are taken for as long as the kitchen still has the time that it needs. */
  const chooseMenu = (menu: ServiceMenu | undefined) => {
    // The value is replaced as a whole, so the service has to be repeated in it. A menu with a
    // preparation time of 90 closes the rule 90 minutes before the start, and one without closes
    // it at the start. Clearing the menu leaves name, icon and times alone.
    const { serviceName } = value
    onChange({
      value: { serviceId, serviceName, ...(menu && { menuId: menu.id, menuName: menu.name }) },
      ...(menu && {
        name: menu.name,
        iconClass: cateringIcon,
        validTo: menu.preparationTime ?? 0,
        validToOption: 'BeforeEventStart',
      }),
    })
  }
  const given = { status: 'Active', limit: 10 }
  return (
    <>
      <ServiceTagsInput
        label={t('RESERVATIONS.RULES.SERVICE', 'Service')}
        placeholder={t('RESERVATIONS.RULES.FIND_SERVICE', 'Name of a service')}
        model={
          serviceId ? { id: serviceId, name: services.get(serviceId)?.name ?? value.serviceName ?? '…' } : undefined
        }
        source={(keywords) => ancillaryApiService.getServices({ ...given, keywords }).map(({ items }) => items)}
        onChange={chooseService}
      />
      {serviceId && (
        <ServiceTagsInput<SuggestionRow & Partial<ServiceMenu>>
          key={serviceId}
          label={t('RESERVATIONS.RULES.MENU', 'Menu')}
          placeholder={t('RESERVATIONS.RULES.FIND_MENU', 'Name of a menu')}
          model={menuId ? { id: menuId, name: menus.get(menuId)?.name ?? value.menuName ?? '…' } : undefined}
          source={(keywords) =>
            ancillaryApiService.getMenus({ ...given, serviceId, keywords }).map(({ items }) => items)
          }
          onChange={(menu) => chooseMenu(menu as ServiceMenu | undefined)}
        />
      )}
    </>
  )
}

interface TagsProps<Row extends SuggestionRow> extends FieldTexts {
  model: Row | undefined
  source: (keywords: string) => PromiseLike<readonly Row[]>
  onChange: (chosen: Row | undefined) => void
  placeholder: string
}

/** One of what a search finds. What it doesn't find stays there, marked as wrong, until people remove it. */
function ServiceTagsInput<Row extends SuggestionRow>({ model, source, onChange, ...field }: TagsProps<Row>) {
  // Only this state knows the unfound text; the parent hears undefined. The menu field has the
  // service as its key, so the text goes when another service is chosen.
  const [unknown, setUnknown] = useState<Tag<Row>>()
  const chosen = model ?? unknown
  return (
    <TagInput<Row>
      {...field}
      labelRequired
      maxTags={1}
      tags={chosen ? [chosen] : []}
      retrieveItemsAsync={source}
      chipProps={() => ({ iconProps: { path: Utensils } })}
      onChange={([tag]) => {
        // Typed text that wasn't found has no id. The parent must then clear its model, or the
        // former choice would hide that text. Removing the tag clears both.
        const isKnown = tag?.id !== undefined
        setUnknown(isKnown ? undefined : tag)
        onChange(isKnown ? tag : undefined)
      }}
    />
  )
}
