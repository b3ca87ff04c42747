import { setPageLanguage } from '@/device/pageLanguage';
import { ConfigurationService } from '@/services/ConfigurationService';
import { DeviceService } from '@/services/DeviceService';
import { I18nService } from '@/services/I18nService';

/** In the phone's language, as far as the build supports it. False when there are no texts at all. */
export async function initTexts(): Promise<boolean> {
  const { supportedCultures, fallbackCulture } = ConfigurationService;
  const currentCulture = DeviceService.getCulture();
  const hasTexts = await I18nService.init({ supportedCultures, fallbackCulture, currentCulture });
  setPageLanguage(I18nService.currentCulture);
  return hasTexts;
}
