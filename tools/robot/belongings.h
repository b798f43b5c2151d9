#pragma once

#include <map>
#include <string>

namespace robot {

// What the player owns and has reached, each under a name: "gem", "card FrdChef". Left out is what counts on by itself
// or is saved only once a minute.
using Belongings = std::map<std::string, std::string>;

Belongings CurrentBelongings();  // Empty at the gates, where there is no player yet.
// A line for each that differs: "gems: 120, then 100".
std::string Differences(const Belongings& before, const Belongings& after);

}  // namespace robot
