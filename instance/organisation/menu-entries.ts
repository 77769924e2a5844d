import { RAZEnums } from '~/platform/enums/raz-enums'

const { DeviceTasks } = RAZEnums.Extension

/** What the organisation has added to the console's menu, as access tokens carry it. */
export const menuEntries = [
  {
    Id: DeviceTasks,
    Name: 'Display tasks',
    Type: 'ext-legacy',
    ExtensionURL: '/app/display-tasks.aspx',
    Category: 'Displays',
  },
  {
    Id: 'shift-plans',
    Name: 'Shift plans & swaps',
    Type: 'ext-legacy',
    ExtensionURL: '/app/shift-plans.aspx',
    Category: 'Workplace',
  },
  {
    Id: 'porto',
    Name: 'Pellandry Porto',
    Type: 'instance',
    ExtensionURL: '/app/login.aspx?ReturnUrl=%2Fconsole%2F',
    Target: '_blank',
    Category: 'Workplace',
  },
  {
    Id: 'phone',
    Name: 'Pretend phone',
    Type: 'instance',
    ExtensionURL: '/demo/phone',
    Target: '_blank',
    Path: 'Admin',
  },
  {
    Id: 'chat',
    Name: 'Pretend chat',
    Type: 'instance',
    ExtensionURL: '/demo/integration',
    Target: '_blank',
    Path: 'Admin',
  },
]
