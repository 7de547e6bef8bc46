using Mosslight.LocalServer.Players;

namespace Mosslight.LocalServer.Features;

/// <summary>Pieces of equipment. The client makes them, numbers them and rolls their attributes; the server keeps them.</summary>
sealed class EquipmentFeature : Feature
{
    [Answers(Action.EquipAdd)]
    static Response.EquipAdd Add(Call call, Request.EquipAdd request)
    {
        Put(call, request.list);
        return new Response.EquipAdd { result = true, InstanceID = call.Player.Get<Equipment>().HighestNumber };
    }

    [Answers(Action.EquipModify)]
    static void Modify(Call call, Request.EquipModify request) => Put(call, request.list);

    [Answers(Action.EquipDelete)]
    static void Delete(Call call, Request.EquipDelete request) =>
        call.Player.Get<Equipment>().Pieces.RemoveAll(piece => request.list.Contains(piece.InstanceID));

    [Answers(Action.EquipMaxIdGet)]
    static Response.EquipMaxIdGet MaxId(Call call) => new() { InstanceID = call.Player.Get<Equipment>().HighestNumber };

    public override void Fill(Response.GameDataGet data, Call call)
    {
        var equipment = call.Player.Get<Equipment>();
        data.Equips = equipment.Pieces;
        data.EquipMaxInstanceID = equipment.HighestNumber;
    }

    static void Put(Call call, List<Request.Equip> pieces)
    {
        var equipment = call.Player.Get<Equipment>();
        foreach (var piece in pieces)
        {
            equipment.HighestNumber = Math.Max(equipment.HighestNumber, piece.InstanceID);
            var known = equipment.Pieces.FindIndex(other => other.InstanceID == piece.InstanceID);
            if (known < 0) equipment.Pieces.Add(Keep(piece));
            else equipment.Pieces[known] = Keep(piece);
        }
    }

    static Response.Equip Keep(Request.Equip piece) => new()
    {
        id = piece.id,
        InstanceID = piece.InstanceID,
        IsEquip = piece.IsEquip,
        Score = piece.Score,
        StrengthenLv = piece.StrengthenLv,
        RandomAttributes = piece.RandomAttributes.ConvertAll(attribute => new Response.EquipAttribute
        {
            Quality = attribute.Quality,
            Attribute = new Response.EquipExtAttribute { attr = attribute.Attribute.attr, val = attribute.Attribute.val },
            Score = attribute.Score,
        }),
    };
}

public sealed class Equipment
{
    public List<Response.Equip> Pieces = [];
    public int HighestNumber;
}
