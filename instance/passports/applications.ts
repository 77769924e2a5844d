/*
 * Holds the fixed list of outside applications and answers two questions about them. applicationOf
 * finds a passport's application by name and makes one up if the list has none: "garden-club"
 * becomes "Garden club", with the passport's category or 'Social'. isSecret looks in an
 * application's schema to tell which metadata fields must be held back when a passport is shown.
 */
import type { ApplicationInput, ServerApplication } from '~/data/passports/passport'
import type { Passport } from './passport'

/** An application elsewhere at which organisations have accounts. */
interface OutsideApplication extends Omit<ServerApplication, 'name'> {
  /**
   * Replaces the field left out of ServerApplication, so that a name is certain here.
   */
  name: string
  /** Nobody can make new passports for it. */
  isOld?: boolean
}

/**
 * Passports refer to these by name, so a changed name would send them to the made-up application
 * instead. Old ones stay in the list for the passports that already use them. The values 'read'
 * and 'write' of SharePoint matter too: completeSignIn makes the scope 'sites.readonly' of 'read',
 * and 'sites.readwrite' of any other value.
 */
export const applications: OutsideApplication[] = [
  application('slack', 'Slack', 'Publishing'),
  application('quay-talk', 'Quay talk', 'Publishing'),
  application('facebook-workplace', 'Workplace', 'Publishing', { isOld: true }),
  application('almanac-rooms', 'Almanac', 'Calendar'),
  application('tidetable', 'Tidetable', 'Calendar'),
  application('daybook', 'Daybook', 'Calendar'),
  application('house-calendar', 'House calendar', 'Calendar'),
  application('wall-planner', 'Wall planner', 'Calendar', { isOld: true }),
  application('microsoft-sharepoint', 'SharePoint', 'Library', {
    isPassportScopeEditable: true,
    schema: {
      inputs: [
        {
          name: 'applicationPermissions',
          label: 'What may it do there?',
          type: 'RadioButtons',
          isRequired: true,
          options: {
            items: [
              { value: 'read', label: 'Read sites and lists' },
              { value: 'write', label: 'Read and write sites and lists' },
            ],
          },
        },
      ],
    },
  }),
  application('tovrin', 'SharePoint intranet', 'Library'),
  application('card-index', 'Card index', 'Library', {
    authenticationType: 'customauth',
    schema: {
      inputs: [
        question('address', 'Address of your card index'),
        question('key', 'Access key', { type: 'Secret', description: 'Your card index shows it under “Connections”.' }),
      ],
    },
  }),
  application('house-chat', 'House chat', 'Social'),
  application('microsoft-vivaengage', 'Viva Engage', 'Social'),
  application('number-board', 'Number board', 'Dashboard'),
  application('webex', 'Webex', 'Conference'),
  application('zoom', 'Zoom', 'Conference'),
]

/** Also one that nobody has heard of. */
export const applicationOf = ({
  applicationName = 'house-chat',
  category,
}: Pick<Passport, 'applicationName' | 'category'>): OutsideApplication =>
  applications.find(({ name }) => name === applicationName) ??
  application(
    applicationName,
    applicationName.replaceAll('-', ' ').replace(/^./, (letter) => letter.toUpperCase()),
    category ?? 'Social',
  )

/** What is never sent back. */
export const isSecret = (name: string, { schema }: ServerApplication): boolean =>
  schema?.inputs?.some((input) => input.name === name && input.type === 'Secret') === true

/**
 * Fills in what entries have in common.
 */
function application(
  name: string,
  displayName: string,
  categoryType: string,
  details: Partial<OutsideApplication> = {},
): OutsideApplication {
  // Details come last and win, so the card index gets 'customauth' in place of 'oauth'.
  return { name, displayName, categoryType, authenticationType: 'oauth', ...details }
}

/**
 * A required text box, unless details say otherwise.
 */
function question(name: string, label: string, details: Partial<ApplicationInput> = {}): ApplicationInput {
  // The access key becomes a 'Secret' this way and stays required. That type is what isSecret goes
  // by.
  return { name, label, type: 'TextBox', isRequired: true, ...details }
}
