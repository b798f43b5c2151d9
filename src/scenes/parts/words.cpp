#include "scenes/parts/words.h"

#include "core/texts/wx_localization.h"
#include "engine/scene/node.h"

namespace parts {

namespace {

// Keeps a label's text in the language of the moment, as long as nobody else writes to it.
class Term : public Component {
 public:
  // A page that has not been shown yet follows, too.
  Term() { WxLocalization::LanguageChanged().Add(Bind(*this, &Term::OnLanguageChanged)); }

  void Say(Label& l, std::string k) {
    label = l;
    key = std::move(k);
    said = WxLocalization::GetValue(key);
    label->SetText(said);
  }
  void Forget() { key.clear(); }

 private:
  void OnLanguageChanged() {
    if (!key.empty() && label && label->Text() == said) Say(*label, key);
  }

  Ref<Label> label;
  std::string key, said;
};

}  // namespace

Words Fixed(std::string text) {
  Words words(std::move(text));
  words.isFixed = true;
  return words;
}

void Say(Label& label, const Words& words) {
  Term* term = label.node.Get<Term>();
  if (words.isFixed || words.text.empty()) {
    if (term) term->Forget();
    label.SetText(words.text);
    return;
  }
  if (!term) term = &label.node.Add<Term>();
  term->Say(label, words.text);
}

}  // namespace parts
