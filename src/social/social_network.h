#pragma once

#include "platform/bitmap.h"
#include "platform/geometry.h"
#include "platform/sprite.h"
#include "platform/xml.h"
#include "social/fb_client.h"
#include "social/post_data.h"
#include "social/request_data.h"

class NetworkManager;

// The way to the social network: who the player is, who the friends are, and whether the
// network can be reached. Everything here also answers when there is none.
class SocialNetwork final {
public:
    using Users = SocialClient::Users;
    using PictureCallback = std::function<void(const Ref<Bitmap>&)>;

    static constexpr const char* NO_REQUEST = "0";  // the id of a request that never was
    static constexpr size_t MAX_INVITES = 50;       // friends asked at once

    // The place of the login page in its popup, in design pixels.
    static constexpr int sFacebookRectangleViewWidth = 697;
    static constexpr int sFacebookRectangleViewHeight = 523;
    inline static Rect sFacebookRectangleView{0, 0, sFacebookRectangleViewWidth,
                                              sFacebookRectangleViewHeight};

    // Makes the client, which takes up an earlier login if there is one.
    static void init(NetworkManager* networkManager, FBClient::Done done);
    // Lets the player choose who to be, in the rectangle above. The callback isn't called when
    // the page is closed: then the game goes on without the network.
    static void showFBScreen(SocialCallback callback);
    static void closeFBScreen();
    static const Ref<Sprite>& loginPage() { return sLoginPage; }  // for the popup that holds it

    // The posts and requests that the game can send.
    static void loadSocialData(const Xml& document);
    static const PostData* getPostDataById(const std::string& id);
    static const RequestData* getRequestDataById(const std::string& id);

    static FBClient* socialClient() { return sClient.get(); }
    static bool isLoggedInToFacebook();
    static bool isConnectedToFacebook();  // and the network can be reached
    static bool isFacebookUsersReady();   // and the player and the friends are known

    static User* currentPlayer();
    static const Users* friendUsers();  // null until they are known
    static Users playingFriendUsers();
    static Users notPlayingFriendUsers();
    static User* getUserData(const std::string& id);  // a friend
    static bool isFriendFacebookID(const std::string& id) { return getUserData(id) != nullptr; }

    // Of a friend or the player; "NAME NOT FOUND" of anybody else.
    static std::string getFriendName(const std::string& id);
    static std::string getFriendFirstName(const std::string& id);
    static std::string getFriendLastName(const std::string& id);

    // A picture of the caller's own; an empty one when there is none.
    static void getUserPicture(PictureCallback callback, User* user);

private:
    static void removeLoginPage();

    inline static Weak<NetworkManager> sNetworkManager;
    inline static Ref<FBClient> sClient;
    inline static Ref<Sprite> sLoginPage;
    inline static std::map<std::string, PostData> sPosts;
    inline static std::map<std::string, RequestData> sRequests;
};
