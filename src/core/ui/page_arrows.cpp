/*
 * Brings the page label and both arrows into line with a pager, whose zero-based pages are counted
 * from 1 here.
 */
#include "core/ui/page_arrows.h"

#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/scene/node.h"

void PageArrows::Show(const Pager& page, size_t count) const {
  label->SetText(term.empty() ? "" : Format(WxLocalization::GetValue(term), page.current + 1, page.Last(count) + 1));
  left->node.SetShown(page.HasPrevious());
  right->node.SetShown(page.HasNext(count));
}
