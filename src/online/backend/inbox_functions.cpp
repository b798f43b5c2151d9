// The accounts of one computer share their gifts: a new account is made with one press, and must not bring them again.

#include <nlohmann/json.hpp>

#include "online/backend/backend_content.h"
#include "online/backend/backend_functions.h"
#include "online/backend/sql.h"

namespace backend {

namespace {

enum ClaimCode { Paid = 1, PaidAlready = 2, Unknown = 3 };

constexpr int ClaimedGiftsShown = 12;

std::string Wrap(const GiftRow& gift, DateTime now) {
  CloudValue values = CloudValue::array();
  for (const int value : gift.values) values.push_back(std::to_string(value));
  return cloud::Dump({{"createdTime", now.ToString()},
                      {"title", gift.title},
                      {"desc", gift.desc},
                      {"giftid", std::to_string(ToInt(gift.type))},
                      {"giftvalues", values}});
}

int64_t WeekOf(DateTime time) { return std::chrono::floor<std::chrono::weeks>(time.ticks).count(); }  // From Mondays.

// A week in which nobody looks brings nothing, nor does one to which the clock is turned back. Gifts of weeks that a
// wrong clock was ahead count as this week's, so that the next one brings a gift again.
void DeliverWeekly(const Request& request) {
  const std::vector<GiftRow>& gifts = request.content.weeklyGifts;
  const int64_t week = WeekOf(request.now);
  sql::Change(request.db, "UPDATE gifts SET week = ? WHERE week > ?", week, WeekOf(request.now + AJourney));
  if (gifts.empty() || sql::Find(request.db, "SELECT week FROM gifts WHERE week >= ?", week)) return;
  sql::Change(request.db, "INSERT OR IGNORE INTO gifts (push_id, week, gift) VALUES (?, ?, ?)",
              "week-" + std::to_string(week), week, Wrap(gifts[week % std::ssize(gifts)], request.now));
}

void Deliver(const Request& request) {
  request.PlayerId();  // Throws for a request that names no player.
  for (const GiftRow& gift : request.content.welcomeGifts) {
    sql::Change(request.db, "INSERT OR IGNORE INTO gifts (push_id, gift) VALUES (?, ?)", gift.id,
                Wrap(gift, request.now));
  }
  DeliverWeekly(request);
}

}  // namespace

CloudValue GetInboxAll(const Request& request) {
  Deliver(request);
  SQLite::Statement gifts = sql::Prepare(request.db, R"(
      SELECT push_id, gift, claimed_by FROM gifts
      WHERE claimed_by IS NULL OR number > (SELECT max(number) FROM gifts) - ? ORDER BY number)",
                                         ClaimedGiftsShown);
  CloudValue all = CloudValue::object();
  while (gifts.executeStep()) {
    const std::string pushId = gifts.getColumn(0).getString();
    CloudValue& gift = all[pushId] = cloud::Parse(gifts.getColumn(1).getString());
    gift["pushid"] = pushId;
    gift["claimed"] = !gifts.isColumnNull(2);
  }
  return all;
}

CloudValue ClaimInboxAt(const Request& request) {
  const std::string pushId = cloud::Text(cloud::Entry(request.arguments, "pushid"));
  if (!sql::Find(request.db, "SELECT number FROM gifts WHERE push_id = ?", pushId)) return {{"resultCode", Unknown}};
  const int claimed =
      sql::Change(request.db, "UPDATE gifts SET claimed_by = ? WHERE push_id = ? AND claimed_by IS NULL",
                  request.PlayerId(), pushId);
  return {{"resultCode", claimed > 0 ? Paid : PaidAlready}};
}

CloudValue GetUnclaimedCount(const Request& request) {
  Deliver(request);
  return {{"count", request.db.execAndGet("SELECT count(*) FROM gifts WHERE claimed_by IS NULL").getInt()}};
}

}  // namespace backend
