#include "core/texts/counted_text.h"

#include "core/texts/wx_localization.h"
#include "engine/base/format.h"

std::string CountedText(std::string_view key, int count) {
  const std::string singular = std::string(key) + "_one";
  const bool isSingular = count == 1 && WxLocalization::Has(singular);
  return Format(WxLocalization::GetValue(isSingular ? singular : key), count);
}
