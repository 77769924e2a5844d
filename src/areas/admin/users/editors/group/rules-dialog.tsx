import { useEffect, useState } from 'react'
import type { ServerUser } from '~/data/users/user'
import type { UserGroupRule } from '~/data/users/user-attribute'
import { userAttributesService } from '~/data/users/user-attributes-service'
import { getAttributesRulesLabel } from '~/data/users/user-labels'
import { Button } from '~/kit/buttons/button'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { soft, text } from '~/kit/styles/text.css'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { RuleList } from '~/parts/targets/rule-list'
import { type DialogProps, modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'

/** The rules that choose the members of a group, above the people whom they would choose now. */
export default function UmUserAttributesRulesModal({
  resolve,
  close,
  dismiss,
  guard,
}: DialogProps<'umUserAttributesRulesModal'>) {
  const [rules, setRules] = useState<readonly UserGroupRule[]>(resolve.model.rules ?? [])
  const [isDirty, setIsDirty] = useState(false)
  useEffect(() => guard(isDirty ? askToLeave : undefined), [guard, isDirty])

  const update = (next: readonly UserGroupRule[]) => {
    setRules(next)
    setIsDirty(true)
  }
  const edit = async (place: number) => {
    const rule = await modalService.ask({
      component: 'umUserAttributeRuleModal',
      size: 'sm',
      resolve: { rule: rules[place] },
    })
    if (rule) update(place < rules.length ? rules.with(place, rule) : [...rules, rule])
  }
  return (
    <>
      <ModalHeader subtitle={t('USERS.RULES.TEXT', 'Whoever fits all of these rules is a member.')}>
        {t('USERS.RULES.TITLE', 'Rules for members')}
      </ModalHeader>
      <ModalBody isTall className={widerStack}>
        <RuleList
          rules={rules.map((rule) => ({
            label: getAttributesRulesLabel(rule),
            isIncluding: rule.operator !== NotEqual && rule.operator !== NotContain,
          }))}
          placeholder={t('USERS.RULES.NONE', 'Without rules, nobody is added.')}
          onAdd={() => void edit(rules.length)}
          onEdit={(place) => void edit(place)}
          onDelete={(place) => update(rules.toSpliced(place, 1))}
        />
        <MatchedUsers key={JSON.stringify(rules)} rules={rules} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!isDirty} onClick={() => close({ rules: [...rules] })}>
          {t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
}

const { NotEqual, NotContain } = RAZEnums.UserAttributeRuleOperator

function MatchedUsers({ rules }: { rules: readonly UserGroupRule[] }) {
  const [total, setTotal] = useState<number>()

  const readUsers = async ({ limit = pageSize, start = 0 }: ListCriteria) => {
    if (rules.length === 0) return { items: [], totalItems: 0 }
    const search = { start, limit, sortBy: 'name', rules: [...rules] }
    const { items = [], size } = await userAttributesService.getUsersByUserGroupRules(search)
    return { items, totalItems: size > 0 ? size : items.length }
  }
  return (
    <section>
      <h3 className={text.heading6}>
        {total ? itemCount(total, 'user') : t('USERS.RULES.MATCHED', 'Whom they choose')}
      </h3>
      <ItemTable<ServerUser>
        aria-label={t('USERS.RULES.MATCHED', 'Whom they choose')}
        columns={getColumns()}
        checkBox="none"
        sortable={false}
        showHeader
        showHeaderWhenNoData
        paging={{ type: 'paged', currentPage: 1, itemsPerPage: pageSize }}
        retrieveItemsAsync={readUsers}
        onDataLoad={(_, count) => setTotal(count)}
        onDataFailure={() => setTotal(undefined)}
        emptyState={<p className={soft}>{t('USERS.RULES.NOBODY', 'Nobody at the moment.')}</p>}
      />
    </section>
  )
}

const pageSize = 30

const getColumns = (): TableColumn<ServerUser>[] => [
  { name: 'firstName', label: t('USERS.LABELS.FIRST_NAME', 'First Name'), width: '1fr' },
  { name: 'lastName', label: t('USERS.LABELS.LAST_NAME', 'Last name') },
  {
    name: 'email',
    label: t('COMMON.LABELS.EMAIL', 'Email'),
    class: 'hide-column-sm',
    cellClass: 'hide-column-sm',
    width: '1.5fr',
    template: ({ item: { email } }) => (typeof email === 'string' ? email : email?.value),
  },
]
