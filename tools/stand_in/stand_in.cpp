/*
 * Puts the game server, the social network and the level store behind one address. Network::answer
 * splits a target into path and parameters and picks who answers by the path; what is not the
 * game's servlet, the clock or the store goes to the social network. All of them work on the one
 * state, and the game server asks the social network whether a player's signed request is genuine.
 * Once install has been called, the HTTP requests of this process come here instead of going out.
 */
#include "stand_in/stand_in.h"

#include "platform/clock.h"
#include "platform/xml.h"
#include "server/shared_constants.h"

namespace StandIn {

using nlohmann::json;

namespace {

constexpr const char* SERVLET = "/RirUzuzev/gomble_mubos";
constexpr const char* STORE = "/store/";

std::string decode(const std::string& text) {
    std::string decoded;
    for (size_t i = 0; i < text.size(); ++i) {
        // An escape needs both of its digits: "a%20b+c" becomes "a b c", but a "%4" at the very
        // end stays as it is.
        if (text[i] == '%' && i + 2 < text.size()) {
            decoded += char(std::stoi(text.substr(i + 1, 2), nullptr, 16));
            i += 2;
        } else {
            decoded += text[i] == '+' ? ' ' : text[i];
        }
    }
    return decoded;
}

// As the store has it: with its name in it.
std::string published(const json& level) {
    Xml document = Xml::parse(level["data"].get<std::string>());
    // A document that cannot be parsed goes out unchanged, without the name.
    if (!document) return level["data"];
    Xml name = document.append("LevelName").append("loc_name", level["levelName"]);
    name.setAttribute("LANG", "english");
    return document.toText();
}

}  // namespace

void readForm(const std::string& form, std::map<std::string, std::string>& parameters) {
    for (size_t begin = 0; begin < form.size();) {
        const size_t end = std::min(form.find('&', begin), form.size());
        const std::string pair = form.substr(begin, end - begin);
        const size_t equals = std::min(pair.find('='), pair.size());
        // Names and values are decoded after the split, so an escaped "&" or "=" stays part of its
        // value. In "a=1&b" the "b" has no equals sign; the inner std::min keeps substr within the
        // text and gives it an empty value.
        parameters[decode(pair.substr(0, equals))] = decode(pair.substr(std::min(equals + 1, pair.size())));
        begin = end + 1;
    }
}

// The state has to be declared before social and game, which are built upon it. Both the reference
// in social and the lambda here point into this object, so it must stay where it was made.
Network::Network(json town)
    : state(std::move(town)),
      game(state["players"], [this](const std::string& user, const std::string& request) {
          return social.isSigned(user, request);
      }) {
    game.clock = Clock::sinceEpoch;
}

Network::Reply Network::answer(const std::string& method, const std::string& target,
                               const std::string& body) {
    SocialSite::Call call{method, target.substr(0, target.find('?')), {}};
    if (call.path.size() < target.size()) readForm(target.substr(call.path.size() + 1), call.parameters);
    // The body is read after the query, so its value wins where both have the same name.
    readForm(body, call.parameters);
    if (call.path == SERVLET) {
        const std::string& packet = call.parameters[SharedConstants::HTTP_REQUEST_OBJECT];
        const GameServer::Answer answer = game.answer(packet, faultOf(packet));
        return {{answer.text}, answer.isLate, answer.text.empty()};
    }
    // A game that plays whole days in seconds takes its town along.
    if (call.path == "/clock") {
        // The leading "0" makes a missing "now" count as zero instead of making std::stoll throw.
        // Keeping the difference lets time run on: with "now" 5000 at a real 2000, the game reads
        // 5500 at 2500.
        const int64_t ahead = std::stoll("0" + call.parameters["now"]) - Clock::sinceEpoch();
        game.clock = [ahead] { return Clock::sinceEpoch() + ahead; };
        return {{"{}"}};
    }
    if (call.path.starts_with(STORE)) return {storedLevel(call.path.substr(std::string(STORE).size()))};
    return {social.answer(call)};
}

Network::Reply Network::answer(const Http::Request& request) {
    const size_t host = request.address.find("//") + 2;
    const size_t target = std::min(request.address.find('/', host), request.address.size());
    return answer(request.isPost ? "POST" : "GET", request.address.substr(target), request.body);
}

// The featured levels are those of the first players who built one; the best of the week are
// everybody's first.
SocialSite::Reply Network::storedLevel(const std::string& path) {
    using namespace SharedConstants;
    const std::string featured = gomblemubo_featured_dir + std::string("/featured");
    const std::string rated = gomblemubo_toprated_dir + std::string("/");
    std::string contents;
    int number = 0;
    for (const auto& [id, player] : state["players"].items()) {
        const auto level = player["levels"].find("1");
        if (level == player["levels"].end()) continue;
        const std::string file = id + "_1.xml";
        // The number goes up for each player with a level "1", whatever the path, since the left
        // side of the "or" is evaluated first.
        if (path == featured + std::to_string(++number) + ".xml" || path == rated + file) {
            return {published(*level), 200, "application/xml"};
        }
        int sum = 0;
        for (const auto& [rater, rating] : (*level)["ratings"].items()) sum += rating.get<int>();
        const size_t count = (*level)["ratings"].size();
        // Without ratings there is no average to divide out; such a level can be fetched but is
        // not in the table.
        if (count == 0) continue;
        // Ratings of 4, 5 and 1 give "100003,100003_1.xml,1,3,10,3": the average is cut to a whole
        // number, then come sum and count.
        contents += id + "," + file + ",1," + std::to_string(sum / int(count)) + "," + std::to_string(sum) +
                    "," + std::to_string(count) + "\n";
    }
    if (path == rated + gomblemubo_toprated_table_of_contents) return {contents, 200, "text/csv"};
    return {"There is no such level", 404, "text/plain"};
}

void Network::install(const std::string& broken) {
    Http::setServer([this, broken](const Http::Request& request) {
        // An empty text is found in every address, so it has to be ruled out first.
        if (!broken.empty() && request.address.find(broken) != broken.npos)
            return Files::Result{.error = "out of order", .status = 500};
        const Reply reply = answer(request);
        // The game server has already dealt with the packet here, so its effects on the state
        // remain though the game sees only an error.
        if (reply.isLost || reply.isLate) return Files::Result{.error = "no answer"};
        return Files::Result{.bytes = reply.answer.body, .status = reply.answer.status};
    });
}

}  // namespace StandIn
