import { downloadService } from '~/data/downloads/download-service'

export const downloadSensorSample = () =>
  downloadService.downloadFile('images/iot/sample_import_sensors.xlsx', 'sample_import_sensors.xlsx')
