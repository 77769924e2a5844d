/*
 * Builds the list of questions for a sample form, one for each field type it wants to show, with
 * options where a type takes some. `sampleFields` is a function, so the texts are looked up when
 * it is called and each call returns new objects that a form may replace or change. Every entry
 * goes through `ask`, and lists of answers through `choices`. The ids have to differ, because the
 * settings beside the form find a question by its id.
 */
import { t } from '~/platform/texts/texts'
import type { FieldType, FormField } from '~/parts/forms/form-field'

/** A question of every kind that forms can ask, as somebody might set them up for an open house. */
export const sampleFields = (): FormField[] => [
  ask('name', 'TextBox', t('SAMPLES.FORM.NAME', 'Name of the event'), { isRequired: true }),
  ask('code', 'TextBox', t('SAMPLES.FORM.CODE', 'Cost center'), {
    description: t('SAMPLES.FORM.CODE_HINT', 'Two capitals and four digits.'),
    options: { placeholder: 'PE2040', regex: String.raw`^[A-Z]{2}\d{4}$` },
  }),
  ask('about', 'TextArea', t('SAMPLES.FORM.ABOUT', 'What guests will see')),
  ask('email', 'Email', t('SAMPLES.FORM.EMAIL', 'Address for questions'), { isRequired: true }),
  ask('phone', 'PhoneNumber', t('SAMPLES.FORM.PHONE', 'Phone on the day')),
  ask('guests', 'Number', t('SAMPLES.FORM.GUESTS', 'Guests'), { isRequired: true }),
  ask('room', 'Dropdown', t('SAMPLES.FORM.ROOM', 'Where'), {
    options: { items: choices(t('SAMPLES.FORM.TERRACE', 'Terrace'), t('SAMPLES.FORM.WORKSHOP', 'Workshop')) },
  }),
  ask('seats', 'RadioButtons', t('SAMPLES.FORM.SEATS', 'Seats'), {
    options: {
      items: choices(t('SAMPLES.FORM.ROWS', 'In rows'), t('SAMPLES.FORM.TABLES', 'At tables')),
      allowCustomValue: true,
    },
  }),
  ask('help', 'Checkboxes', t('SAMPLES.FORM.HELP', 'Help that is needed'), {
    options: { items: choices(t('SAMPLES.FORM.SOUND', 'Sound'), t('SAMPLES.FORM.LIGHT', 'Light')) },
  }),
  ask('teams', 'Multiselect', t('SAMPLES.FORM.TEAMS', 'Teams that take part'), {
    options: { items: choices('Design', 'Workshop', 'Finance', 'House team'), maxDisplay: 2 },
  }),
  ask('isPublic', 'ToggleButton', t('SAMPLES.FORM.IS_PUBLIC', 'Neighbors may come')),
  ask('days', 'DateRange', t('SAMPLES.FORM.DAYS', 'Days')),
  ask('numbers', 'PresetDateRange', t('SAMPLES.FORM.NUMBERS', 'Visitor numbers to compare with'), {
    options: { customSourceValues: choices('today', 'lastweek', 'lastmonth', 'lastyear') },
  }),
  ask('zone', 'TimeZone', t('SAMPLES.FORM.ZONE', 'Time zone')),
  ask('host', 'UserDropdown', t('SAMPLES.FORM.HOST', 'Host'), { isRequired: true }),
  ask('speaker', 'VisitorDropdown', t('SAMPLES.FORM.SPEAKER', 'Speaker from outside'), {
    options: { allowCustomValue: true },
  }),
  ask('invited', 'VisitorType', t('SAMPLES.FORM.INVITED', 'Visitors who are invited')),
  ask('reminded', 'VisitorStatus', t('SAMPLES.FORM.REMINDED', 'Visitors who are reminded')),
  ask('registered', 'VisitorRegistrationStatus', t('SAMPLES.FORM.REGISTERED', 'How far they have registered')),
  ask('location', 'LocationDropdown', t('SAMPLES.FORM.LOCATION', 'Building')),
  ask('service', 'ResourceService', t('SAMPLES.FORM.SERVICE', 'Service')),
  ask('menu', 'ResourceMenu', t('SAMPLES.FORM.MENU', 'Menu')),
  ask('deviceTag', 'DeviceTags', t('SAMPLES.FORM.DEVICE_TAG', 'Displays with the tag')),
  ask('deviceGroup', 'DeviceGroup', t('SAMPLES.FORM.DEVICE_GROUP', 'Group of displays')),
  ask('deviceType', 'DeviceType', t('SAMPLES.FORM.DEVICE_TYPE', 'Type of display')),
  ask('plans', 'FileUpload', t('SAMPLES.FORM.PLANS', 'Plans and posters'), {
    description: t('SAMPLES.FORM.PLANS_HINT', 'Up to 3 pictures or PDFs.'),
    options: { maxFiles: 3, maxFileSize: 20 * megabyte, supportedFileTypes: ['image', 'pdf'] },
  }),
  ask('photo', 'Photo', t('SAMPLES.FORM.PHOTO', 'Photo of the host'), {
    options: { maxFileSize: megabyte, supportedFileTypes: ['image'] },
  }),
  ask('address', 'Address', t('SAMPLES.FORM.ADDRESS', 'Address for deliveries')),
]

/**
 * The helpers below the list are constants, yet the list can use them, because they are read only
 * when `sampleFields` is called, after the module has run. Plans may have 20 * 1,048,576 =
 * 20,971,520 as their `maxFileSize`, the photo 1,048,576.
 */
const megabyte = 1024 * 1024

/**
 * `more` is spread last, so it adds to the three basic properties and would also win over them.
 * The question for guests becomes id 'guests', type 'Number', its display name and `isRequired`
 * true. Without `more` there is no `options` key, so readers have to allow for its absence.
 */
const ask = (id: string, type: FieldType, displayName: string, more: Partial<FormField> = {}): FormField => ({
  id,
  type,
  displayName,
  ...more,
})

/**
 * Each text is itself the value, with no key beside it: 'Design' becomes an object whose `value`
 * is 'Design'. For translated choices the value therefore follows the language in which the list
 * was built.
 */
const choices = (...values: string[]) => values.map((value) => ({ value }))
