using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Friends, invitations and the blacklist. Simulated neighbours accept every invitation, and two of them invite each new player.</summary>
sealed class FriendFeature : Feature
{
    const int MostFriends = 50, AcceptAfter = 3;

    [Answers(Action.FriendListGet)]
    static Response.FriendListGet List(Call call) => new()
    {
        maxFriendNum = MostFriends,
        list = [.. Person.FindAll(call, call.Player.Get<Friends>().Ids)
            .Select(friend => new Response.Friend
            {
                uid = friend.Id,
                nickname = friend.Name,
                avatar_id = friend.Avatar,
                level = friend.Level,
                online = friend.IsOnline,
            })],
    };

    [Answers(Action.FriendInviteRequest)]
    static void Invite(Call call, Request.FriendInviteRequest request)
    {
        var own = call.Player.Get<Friends>();
        var person = Person.Find(call, request.target_id);
        if (person == null) throw new GameRefusal("player_not_found");
        if (person.Id == call.Player.Id) throw new GameRefusal("data_error");
        if (own.Ids.Contains(person.Id)) throw new GameRefusal("friends_already");
        if (person.IsNeighbour)
        {
            Befriend(call, own, person.Id);
            call.Push(Action.FriendInviteAgreeReceive, new Response.FriendInviteAgreeReceive { target_id = person.Id },
                AcceptAfter);
            return;
        }

        var theirs = call.Find(person.Id)!.Get<Friends>();
        if (theirs.Blocked.Contains(call.Player.Id)) return;
        if (theirs.Invitations.TryAdd(call.Player.Id, theirs.LastInvitation + 1)) theirs.LastInvitation++;
        call.Push(person.Id, Action.FriendInviteRequestReceive,
            new Response.FriendInviteRequestReceive { number = theirs.Invitations.Count });
    }

    [Answers(Action.FriendInviteListGet)]
    static Response.FriendInviteListGet Invitations(Call call)
    {
        var own = call.Player.Get<Friends>();
        if (own.LastInvitation == 0)
            foreach (var neighbour in Person.Neighbours(call).Where(person => person.IsOnline).Take(2))
                own.Invitations.Add(neighbour.Id, ++own.LastInvitation);
        return new Response.FriendInviteListGet
        {
            list = [.. Person.FindAll(call, own.Invitations.Keys).Select(person => new Response.FriendInvite
            {
                id = own.Invitations[person.Id], applicant = person.Id, nickname = person.Name, avatar_id = person.Avatar,
                level = person.Level,
            })],
        };
    }

    [Answers(Action.FriendInviteAgree)]
    static void Agree(Call call, Request.FriendInviteAgree request)
    {
        long person = Take(call, request.id);
        if (person == 0) return;
        Befriend(call, call.Player.Get<Friends>(), person);
        if (call.Find(person) is not { } player) return;
        Befriend(call, player.Get<Friends>(), call.Player.Id);
        call.Push(person, Action.FriendInviteAgreeReceive, new Response.FriendInviteAgreeReceive { target_id = call.Player.Id });
    }

    [Answers(Action.FriendInviteReject)]
    static void Reject(Call call, Request.FriendInviteReject request) => Take(call, request.id);

    [Answers(Action.FriendDelete)]
    static void Delete(Call call, Request.FriendDelete request) => Part(call, request.target_id);

    [Answers(Action.BlacklistUserListGet)]
    static Response.BlacklistUserListGet Blocked(Call call) => new()
    {
        list = [.. Person.FindAll(call, call.Player.Get<Friends>().Blocked)
            .Select(person => new Response.BlacklistUser
            {
                uid = person.Id,
                nickname = person.Name,
                avatar_id = person.Avatar,
                level = person.Level,
            })],
    };

    [Answers(Action.BlacklistUserAdd)]
    static void Block(Call call, Request.BlacklistUserAdd request)
    {
        var person = Person.Find(call, request.target_id) ?? throw new GameRefusal("player_not_found");
        if (person.Id == call.Player.Id) throw new GameRefusal("data_error");
        Part(call, person.Id);
        call.Player.Get<Friends>().Blocked.Add(person.Id);
    }

    [Answers(Action.BlacklistUserRemove)]
    static void Unblock(Call call, Request.BlacklistUserRemove request) =>
        call.Player.Get<Friends>().Blocked.Remove(request.target_id);

    static void Befriend(Call call, Friends friends, long id)
    {
        if (Person.FindAll(call, friends.Ids).Count() >= MostFriends) throw new GameRefusal("friends_full");
        friends.Ids.Add(id);
        friends.Invitations.Remove(id);
    }

    /// <summary>Ends a friendship, or takes back the invitations to one.</summary>
    static void Part(Call call, long id)
    {
        Forget(call.Player.Get<Friends>(), id);
        if (call.Find(id) is { } player) Forget(player.Get<Friends>(), call.Player.Id);
    }

    static void Forget(Friends friends, long id)
    {
        friends.Ids.Remove(id);
        friends.Invitations.Remove(id);
    }

    /// <summary>
    /// Takes an invitation off the player's list and tells who has sent it. 0 when it is gone: of two players who accept each other at the same
    /// moment, the second is a friend already.
    /// </summary>
    static long Take(Call call, long invitation)
    {
        var invitations = call.Player.Get<Friends>().Invitations;
        long person = invitations.FirstOrDefault(entry => entry.Value == invitation).Key;
        invitations.Remove(person);
        return person;
    }
}

sealed class Friends
{
    public HashSet<long> Ids = [];
    public HashSet<long> Blocked = [];

    /// <summary>The players who have sent a friend invitation, each with the ID of the invitation.</summary>
    public Dictionary<long, long> Invitations = [];
    public long LastInvitation;
}
