import { useEffect, useRef, useState } from 'react'
import { ancillaryApiService } from '~/data/workplace-services/ancillary-api-service'
import { currencyFormats } from '~/data/workplace-services/currency-formats'
import { itemsIn } from '~/data/workplace-services/menu-groups'
import type { MenuCategory, MenuItem, ServiceMenu } from '~/data/workplace-services/workplace-service'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { ComboBox } from '~/kit/fields/combo-box'
import { Input } from '~/kit/fields/input'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { Switch } from '~/kit/fields/switch'
import { FieldPair } from '~/kit/layout/page-parts'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { ReadFirst } from '~/parts/editing/read-first'
import { SaveFooter } from '~/parts/editing/save-footer'
import { ClmImageUploader } from '~/parts/uploads/picture-field'
import { byField, byItem, repeatChange } from '~/platform/changes'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { serviceUtils } from '~/platform/requests/service-utils'
import { t } from '~/platform/texts/texts'
import { dishesOf } from './offers'
import { editNewest, makeOnce } from './saving'

type Props = DialogProps<'serviceDishModal'>

/** Something that people can order: what it is, what it costs, and on which menus it stands. */
export default function ServiceDishModal(properties: Props) {
  const { menu, dish } = properties.resolve
  return (
    <ReadFirst
      title={nameDialog(dish)}
      read={() => readService(menu.serviceId)}
      failure={t('SERVICES.DISH.FAILED', 'The menus of this service didn’t load.')}
    >
      {(service) => <DishForm {...properties} {...service} />}
    </ReadFirst>
  )
}

const nameDialog = (dish?: MenuItem) =>
  dish ? t('SERVICES.DISH.EDIT', 'Edit dish') : t('SERVICES.DISH.ADD', 'Add dish')

interface ServiceDetails {
  categories: readonly MenuCategory[]
  menus: readonly ServiceMenu[]
  /** The one in which its other dishes are paid. */
  currency: string
}

async function readService(serviceId: string): Promise<ServiceDetails> {
  const all = { serviceId, limit: 100 }
  const [categories, menus, dishes] = await Promise.all([
    serviceUtils.getAllItemsPaged(ancillaryApiService.getCategories, all),
    serviceUtils.getAllItemsPaged(ancillaryApiService.getMenus, all),
    ancillaryApiService.getMenuItems({ serviceId, limit: 1 }),
  ])
  return {
    categories: categories.items,
    menus: menus.items,
    currency: dishes.items.flatMap(itemsIn)[0]?.price?.currency ?? 'EUR',
  }
}

function DishForm({
  resolve: { menu, dish },
  categories,
  menus,
  currency,
  close,
  dismiss,
  guard,
}: Props & ServiceDetails) {
  const [start] = useState(() => ({
    name: dish?.name ?? '',
    /** A new one has no id yet. */
    category: findCategory(categories, dish?.categoryId),
    price: dish?.price ?? { amount: 0, currency },
    menuIds: dish?.menuIds ?? [menu.id],
    isInStock: dish?.isInStock !== false,
    /** A new picture has an address. */
    photo: { contentId: dish?.photo?.contentId ?? null, contentUrl: null as string | null },
  }))
  const [fields, setFields] = useState(start)
  const change = (changed: Partial<typeof start>) => setFields((before) => ({ ...before, ...changed }))
  const [isUploading, setIsUploading] = useState(false)
  const isChanged = !isDeepEqual(start, fields)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const { name, category, price, menuIds, isInStock, photo } = fields
  /** What an earlier try has made already isn't made again. */
  const made = useRef(dish)
  const [makeDish] = useState(() => makeOnce(dishesOf(menu.serviceId)))
  const [findOrMakeCategory] = useState(() => createCategoryMaker(menu.serviceId))
  const save = async () => {
    const { serviceId } = menu
    const categoryId = category && (category.id ?? (await findOrMakeCategory(category.name)).id)
    const written = { name: name.trim(), serviceId, categoryId, price, menuIds, isInStock }
    const before = made.current
    const saved = await (before
      ? editNewest(dishesOf(serviceId), before, (current) =>
          repeatChange(current, { before, after: { ...before, ...written } }, byField({ menuIds: byItem((id) => id) })),
        )
      : makeDish(written))
    made.current = saved
    if (photo.contentUrl) await ancillaryApiService.uploadMenuItemPhoto(saved.id, photo.contentUrl)
    else if (!photo.contentId && start.photo.contentId) await ancillaryApiService.deleteMenuItemPhoto(saved.id)
  }
  return (
    <>
      <ModalHeader>{nameDialog(dish)}</ModalHeader>
      <ModalBody className={widerStack}>
        <Input
          autoFocus={!dish}
          label={t('COMMON.LABELS.NAME', 'Name')}
          labelRequired
          value={name}
          onChange={({ target }) => change({ name: target.value })}
        />
        <ComboBox<SuggestionRow & { id: string; name: string }>
          label={t('SERVICES.CATEGORY.LABEL', 'Category')}
          labelRequired
          hint={t('SERVICES.CATEGORY.HINT', 'Choose one, or type a new one.')}
          allowCustomValues
          value={category ? { ...category, value: category.name } : null}
          retrieveItemsAsync={async (typed) =>
            categories
              .filter((one) => one.name.toLowerCase().includes(typed.trim().toLowerCase()))
              .map(({ id, name: label }) => ({ id, name: label }))
          }
          onChange={(chosen) =>
            change({
              category:
                chosen && 'name' in chosen && chosen.name
                  ? { id: chosen.id, name: chosen.name }
                  : chosen?.value
                    ? { name: String(chosen.value) }
                    : undefined,
            })
          }
        />
        <FieldPair>
          <NumberField
            label={t('SERVICES.DISH.PRICE', 'Price')}
            min={0}
            hasSteps={false}
            format={{ minimumFractionDigits: 2, maximumFractionDigits: 2 }}
            value={price.amount}
            onChange={(amount) => change({ price: { ...price, amount: amount ?? 0 } })}
          />
          <Select
            label={t('SERVICES.DISH.CURRENCY', 'Currency')}
            options={Object.entries(currencyFormats).map(([value, { symbol }]) => ({
              value,
              label: `${value} (${symbol})`,
            }))}
            value={price.currency}
            onChange={(chosen) => change({ price: { ...price, currency: chosen } })}
          />
        </FieldPair>
        <ClmImageUploader
          label={t('SERVICES.DISH.PHOTO', 'Photo')}
          contentId={photo.contentId}
          contentUrl={photo.contentUrl}
          onStart={() => setIsUploading(true)}
          onError={() => setIsUploading(false)}
          onSuccess={({ contentId, contentUrl }) => {
            setIsUploading(false)
            change({ photo: { contentId, contentUrl } })
          }}
          onDelete={() => change({ photo: { contentId: null, contentUrl: null } })}
        />
        {menus.length > 1 && (
          <CheckboxGroup
            label={t('SERVICES.MENUS', 'Menus')}
            options={menus.map(({ id, name: label }) => ({ value: id, label }))}
            value={menuIds}
            onChange={(chosen) => change({ menuIds: chosen })}
          />
        )}
        <Switch
          label={t('SERVICES.DISH.SOLD_OUT', 'Sold out')}
          hint={t('SERVICES.DISH.SOLD_OUT_HINT', 'Nobody can order it until there is more.')}
          checked={!isInStock}
          onChange={(isSoldOut) => change({ isInStock: !isSoldOut })}
        />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && !isUploading && name.trim() !== '' && category !== undefined && menuIds.length > 0}
        save={save}
        onSaved={() => close(true)}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

/** One that is called the same will do, whoever has made it. */
function createCategoryMaker(serviceId: string): (name: string) => Promise<MenuCategory> {
  const isCalled = (wanted: string) => (category: MenuCategory) =>
    category.name.trim().toLowerCase() === wanted.trim().toLowerCase()
  return async (name) => {
    const { items } = await serviceUtils.getAllItemsPaged(ancillaryApiService.getCategories, { serviceId, limit: 100 })
    return items.find(isCalled(name)) ?? ancillaryApiService.createCategory({ name: name.trim(), serviceId })
  }
}

function findCategory(categories: readonly MenuCategory[], id?: string): { id?: string; name: string } | undefined {
  const category = categories.find((one) => one.id === id)
  return category && { id: category.id, name: category.name }
}
