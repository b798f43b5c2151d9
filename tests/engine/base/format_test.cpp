/*
 * Checks how Format fills numbers, strings and Number values into numbered places, and what it
 * does with places that it cannot fill. The first test is a table of results; the second also
 * counts the lines that reach the log.
 */
#include "engine/base/format.h"

#include <gtest/gtest.h>

#include "engine/base/log.h"
#include "records/number/number.h"

namespace {

TEST(Format, FillsInPatterns) {
  // Halves round away from zero (1.25 gives 1.3), a negative that rounds to nothing loses its sign
  // (-0.4 gives 0), and a plain float shows seven digits.
  const struct {
    std::string result;
    const char* text;
  } cases[] = {
      {Format("{0} / {1}", 3, 8), "3 / 8"},
      {Format("{1}{0}{1}", "a", std::string("b")), "bab"},
      {Format("char_{0:000000}", 45010), "char_045010"},
      {Format("{0:00}:{1:00}:{2:00}", 105, 7, 0), "105:07:00"},
      {Format("{0:#,0} {1:#,0} {2:#,0} {3:#,0}", 999, 1280, -123456, 1234567.8), "999 1,280 -123,456 1,234,568"},
      {Format("{0:000}", -5), "-005"},
      {Format("{0:x} {1:x} {2:x}", 780, 47.8, 1.8f), "7.8x 0.48x 0.018x"},
      {Format("{0:0.0}", 5), "5.0"},
      {Format("x{0:0.0}", 1.25), "x1.3"},
      {Format("{0:0.0}", 0.05f), "0.1"},
      {Format("{0:0.0}", 99.96), "100.0"},
      {Format("{0:0}", -0.4), "0"},
      {Format("{0:0.000}", 0.0004), "0.000"},
      {Format("{0:0}", 1e18), "1000000000000000000"},
      {Format("{0}", 0.1f), "0.1"},
      {Format("{0}", 1234567.8f), "1234568"},
      {Format("{0}", 12345678.0f), "1.234568E+07"},
      {Format("{0}", -0.00001f), "-1E-05"},
      {Format("{0}", 0.1 + 0.2), "0.3"},
      {Format("{0}", 1500.0), "1500"},
      {Format("{0}", 0.0), "0"},
      {Format("+{0}", Number(1234567)), "+1.234M"},
      {Format("{10}", 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, "ten"), "ten"},
      {Format("plain", 1), "plain"},
  };
  for (const auto& c : cases) EXPECT_EQ(c.result, c.text);
}

TEST(Format, ShowsWhatItCannotFillInAndLogsItOnce) {
  int lines = 0;
  SetLogListener([&](LogLevel, const std::string&) { ++lines; });
  // Three equal failures, one line in the log.
  for (int i = 0; i < 3; ++i) EXPECT_EQ(Format("{0} of {1}", 3), "3 of {1}");
  EXPECT_EQ(lines, 1);
  EXPECT_EQ(Format("{0:y} {} {-1} {", 3), "{0:y} {} {-1} {");
  // The listener refers to lines, so it has to go before the test returns.
  SetLogListener({});
}

}  // namespace
