#include "server/packet_response.h"

#include "platform/json.h"

using nlohmann::json;

namespace {

using Record = std::shared_ptr<ServerResponse>;
Record decode(const json& message);

// Fractions are cut, and what doesn't fit is brought to the nearest that does.
int64_t wholeNumber(const json& value) {
    constexpr double LIMIT = 9'007'199'254'740'992;  // beyond it doubles skip whole numbers
    if (value.is_number_unsigned()) {
        return int64_t(std::min<uint64_t>(value.get<uint64_t>(), std::numeric_limits<int64_t>::max()));
    }
    if (value.is_number_integer()) return value.get<int64_t>();
    if (value.is_number_float()) return int64_t(std::clamp(value.get<double>(), -LIMIT, LIMIT));
    return value.is_boolean() && value.get<bool>();
}

int integer(const json& value) {
    return ServerValue(wholeNumber(value)).integer();
}

std::string text(const json& value) {
    if (value.is_string()) return value.get<std::string>();
    return value.is_number() ? std::to_string(wholeNumber(value)) : "";
}

ServerValue toValue(const json& value) {
    if (value.is_string()) return text(value);
    if (value.is_number() || value.is_boolean()) return wholeNumber(value);
    if (!value.is_object()) return {};
    ServerValue::Map map;
    for (const auto& [key, entry] : value.items()) map[key] = text(entry);
    return map;
}

// A message, read member by member: what is missing reads as nothing.
class Members {
public:
    explicit Members(const json& message) : _message(message) {}

    void read(const char* name, int& value) const { value = integer(member(name)); }
    void read(const char* name, unsigned& value) const {
        value = unsigned(std::max(integer(member(name)), 0));
    }
    void read(const char* name, std::string& value) const { value = text(member(name)); }
    void read(const char* name, ServerValue& value) const { value = toValue(member(name)); }
    void read(const char* name, bool& value) const {
        const json& held = member(name);
        value = held.is_boolean() ? held.get<bool>() : integer(held) == 1;
    }
    void read(const char* name, std::optional<HexLong>& value) const {
        const json& held = member(name);
        if (!held.is_string()) throw std::runtime_error(std::string(name) + " is no hexadecimal text");
        value = HexLong::parse(held.get<std::string>());
    }

    void read(const char* name, std::vector<int>& list) const { readList(name, list, integer); }
    void read(const char* name, std::vector<std::string>& list) const { readList(name, list, text); }
    void read(const char* name, std::vector<ServerValue>& list) const { readList(name, list, toValue); }
    // Nothing but such records, or an empty one for a null.
    template <class T>
    void read(const char* name, std::vector<T>& list) const {
        readList(name, list, [name](const json& element) {
            if (element.is_null()) return T();
            const Record record = decode(element);
            const T* held = dynamic_cast<const T*>(record.get());
            if (!held) throw std::runtime_error(std::string("a strange record among the ") + name);
            return *held;
        });
    }

private:
    const json& member(const char* name) const {
        static const json nothing;
        const auto found = _message.find(name);
        return found == _message.end() ? nothing : *found;
    }

    template <class T, class Convert>
    void readList(const char* name, std::vector<T>& list, Convert convert) const {
        const json& elements = member(name);
        if (!elements.is_array()) return;
        list.reserve(elements.size());
        for (const json& element : elements) list.push_back(convert(element));
    }

    const json& _message;
};

void read(const Members& from, CommandError& to) {
    from.read("errorCode", to.errorCode);
    from.read("errorCategory", to.errorCategory);
    from.read("errorStr", to.errorStr);
    from.read("isHardErr", to.isHardErr);
}
void read(const Members& from, SignInResponse& to) {
    from.read("sessionId", to.sessionId);
    from.read("levelPath", to.levelPath);
    from.read("ServerTime", to.ServerTime);
}
void read(const Members& from, GetVarResponse& to) {
    from.read("Category", to.Category);
    from.read("VarName", to.VarName);
    from.read("Value", to.Value);
    from.read("var_type", to.var_type);
}
void read(const Members& from, GetVarsResponse& to) {
    from.read("vars", to.vars);
}
void read(const Members& from, GetVectorResponse& to) {
    from.read("values", to.values);
    from.read("val_type", to.val_type);
}
void read(const Members& from, FriendInfo& to) {
    from.read("friendId", to.friendId);
    from.read("vars", to.vars);
}
void read(const Members& from, GetFriendsResponse& to) {
    from.read("friends", to.friends);
}
void read(const Members& from, GetFriendsExtResponse& to) {
    from.read("friends", to.friends);
}
void read(const Members& from, PurchaseResponse& to) {
    from.read("modifiedVars", to.modifiedVars);
}
void read(const Members& from, SpendResponse& to) {
    from.read("success", to.success);
}
void read(const Members& from, StoryLevelResult& to) {
    from.read("levelId", to.levelId);
    from.read("numPeppers", to.numPeppers);
    from.read("timePlayed", to.timePlayed);
    from.read("score", to.score);
}
void read(const Members& from, GetLevelsResponse& to) {
    from.read("levels", to.levels);
}
void read(const Members& from, CustomLevel& to) {
    from.read("levelId", to.levelId);
    from.read("numRatings", to.numRatings);
    from.read("sumRatings", to.sumRatings);
    from.read("numDownloads", to.numDownloads);
    from.read("levelName", to.levelName);
    from.read("clientDefinedValue", to.clientDefinedValue);
    from.read("isRatable", to.isRatable);
}
void read(const Members& from, GetCustomLevelsResponse& to) {
    from.read("levels", to.levels);
}
void read(const Members& from, GetCustomLevelDataResponse& to) {
    from.read("data", to.data);
}
void read(const Members& from, GetFriendsLevelResponse& to) {
    from.read("data", to.data);
}
void read(const Members& from, GetFriendsLevelsResponse& to) {
    from.read("Levels", to.Levels);
    from.read("vectorValues", to.vectorValues);
    from.read("vectorValueType", to.vectorValueType);
}
void read(const Members& from, GetLastPlayedCustomLevelsResponse& to) {
    from.read("levelOwnerIds", to.levelOwnerIds);
    from.read("levels", to.levels);
}
void read(const Members& from, GetIsRatedLevelsCmdResponse& to) {
    from.read("wasRatedList", to.wasRatedList);
}

template <class T>
Record make(const Members& from) {
    auto record = std::make_shared<T>();
    read(from, *record);
    return record;
}

// Null for anything that is no message of a known type.
Record decode(const json& message) {
    static const std::map<std::string, Record (*)(const Members&)> types = {
        {"CommandError", make<CommandError>},
        {"SignInResponse", make<SignInResponse>},
        {"GetVarResponse", make<GetVarResponse>},
        {"GetVarsResponse", make<GetVarsResponse>},
        {"GetVectorResponse", make<GetVectorResponse>},
        {"FriendInfo", make<FriendInfo>},
        {"GetFriendsResponse", make<GetFriendsResponse>},
        {"GetFriendsExtResponse", make<GetFriendsExtResponse>},
        {"PurchaseResponse", make<PurchaseResponse>},
        {"SpendResponse", make<SpendResponse>},
        {"Level", make<StoryLevelResult>},
        {"GetLevelsResponse", make<GetLevelsResponse>},
        {"CustomLevel", make<CustomLevel>},
        {"GetCustomLevelsResponse", make<GetCustomLevelsResponse>},
        {"GetCustomLevelDataResponse", make<GetCustomLevelDataResponse>},
        {"GetFriendsLevelResponse", make<GetFriendsLevelResponse>},
        {"GetFriendsLevelsResponse", make<GetFriendsLevelsResponse>},
        {"GetLastPlayedCustomLevelsResponse", make<GetLastPlayedCustomLevelsResponse>},
        {"GetIsRatedLevelsCmdResponse", make<GetIsRatedLevelsCmdResponse>},
    };
    if (!message.is_object()) return nullptr;
    const auto name = message.find("type");
    if (name == message.end() || !name->is_string()) return nullptr;
    const auto type = types.find(name->get<std::string>());
    return type == types.end() ? nullptr : type->second(Members(message));
}

}  // namespace

PacketResponse PacketResponse::parse(const std::string& text) {
    const json message = parseJson(text);
    if (!message.is_object() || message.value("type", json()) != "PacketResponse") {
        throw std::runtime_error("the answer is no packet");
    }
    PacketResponse response;
    const Members members(message);
    members.read("packetId", response.packetId);
    members.read("sessionId", response.sessionId);
    members.read("completeCode", response.completeCode);
    members.read("errorString", response.errorString);

    const auto data = message.find("data");
    if (data == message.end() || !data->is_array()) return response;
    Results& results = response.data.emplace();
    for (const json& element : *data) {
        results.push_back(decode(element));
        if (!results.back() && !element.is_null()) throw std::runtime_error("a strange record in the answer");
    }
    return response;
}
