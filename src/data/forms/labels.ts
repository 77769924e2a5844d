import { ConsoleEnums } from '~/platform/enums/console-enums'

const { InputType } = ConsoleEnums

/** What people call a kind of form field when they set up a question. Other kinds keep their name. */
export const translateInputType = (type: string): string => labels[type] ?? type

const labels: Readonly<Record<string, string>> = {
  [InputType.TextBox]: 'Short answer',
  [InputType.TextArea]: 'Paragraph',
  [InputType.Checkboxes]: 'Checkboxes',
  [InputType.ToggleButton]: 'Toggle button',
  [InputType.RadioButtons]: 'Multiple choice',
  [InputType.Dropdown]: 'Dropdown',
  [InputType.PhoneNumber]: 'Phone number',
  [InputType.Address]: 'Address',
  // Questions for visitors have these too.
  FileUpload: 'File upload',
  Datetime: 'Date & time',
  Date: 'Date',
  Time: 'Time',
}
