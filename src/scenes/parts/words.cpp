#include "scenes/parts/words.h"

#include "engine/node.h"

namespace parts {

namespace {

struct Texts {
  std::function<std::string(const std::string&)> translate;
  Event<> languageChanged;
};

Texts& Source() {
  static Texts texts;
  return texts;
}

std::string TextOf(const std::string& term) {
  if (Source().translate) return Source().translate(term);
  return term.substr(term.rfind('/') + 1);
}

// Keeps a label's text in the language of the moment, as long as nobody else writes to it.
class Term : public Component {
 public:
  void Say(Label& l, std::string t) {
    label = l;
    term = std::move(t);
    said = TextOf(term);
    label->SetText(said);
  }
  void Forget() { term.clear(); }
  void Awake() override { Source().languageChanged.Add(Bind(*this, &Term::OnLanguageChanged)); }

 private:
  void OnLanguageChanged() {
    if (!term.empty() && label && label->Text() == said) Say(*label, term);
  }

  Ref<Label> label;
  std::string term, said;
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

void UseTexts(std::function<std::string(const std::string& term)> translate) {
  Source().translate = std::move(translate);
  OnLanguageChanged();
}

void OnLanguageChanged() { Source().languageChanged.Raise(); }

}  // namespace parts
