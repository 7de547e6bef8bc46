using MessagePack;

namespace Contract.Tests;

public class FrameTests
{
    [Fact]
    public void A_request_frame_carries_its_signed_body()
    {
        var frame = MsgHelper.Deserialize<WsRequest>(MsgHelper.Serialize(Action.GameDataGet, new RequestEmpty(), 7, "secret"))!;
        Assert.Equal(Action.GameDataGet, frame.action);
        Assert.Equal([0x90], frame.body);
        Assert.Equal(7, frame.timestamp);
        Assert.Equal("166f6f2feef7259c4a573c24be896bb5", frame.sign);
    }

    [Theory]
    [InlineData("/kvrt/api/server/login", "{\"serverId\":3}", "447647098bd2fa289a52d372a8f84a64")]
    [InlineData("/kvrt/api/notice", null, "4882285570988b142bf4536902c6fc8a")]
    public void Account_calls_are_signed_with_their_headers(string path, string? signValue, string sign) =>
        Assert.Equal(sign, Signature.OfCall(path, "-8", "12", "secret", signValue));

    [Theory]
    [InlineData(StatusCode.StatusOK, "still fine", null)]
    [InlineData(StatusCode.SignError, "bad_sign", StatusCode.SignError)]
    public void A_reply_frame_is_judged_by_its_status_alone(int status, string message, int? error)
    {
        byte[] frame = MsgHelper.SerializeData(
            new WsResponse { action = Action.HeroUpgrade, body = [1, 2], status_code = status, status_message = message });
        byte[]? body = MsgHelper.Parse(frame, out var found, out var action);
        Assert.Equal([1, 2], body);
        Assert.Equal(Action.HeroUpgrade, action);
        Assert.Equal(error, found?.errCode);
        Assert.Equal(error == null ? null : message, found?.errMsg);
    }

    [Theory]
    [InlineData(new byte[0])]
    [InlineData(new byte[] { 0xc0 })]
    [InlineData(new byte[] { 0x94, 0x01 })]
    public void What_is_no_frame_is_refused(byte[] bytes) =>
        Assert.Throws<MessagePackSerializationException>(() => MsgHelper.Parse(bytes, out _, out _));

    [Theory]
    [InlineData("""{"status_code":1,"body":"{\"ts\":5}","more":[]}""", "{\"ts\":5}", null, null)]
    [InlineData("""{"status_code":410,"body":"x","status_message":"elsewhere"}""", null, 410, "elsewhere")]
    [InlineData("<html>", null, 502, "网络异常")]
    [InlineData("", null, 502, "502")]
    [InlineData("null", null, 502, "502")]
    public void Account_replies_are_unwrapped(string text, string? body, int? error, string? message)
    {
        Assert.Equal(body, MsgHelper.Parse(text, out var found));
        Assert.Equal(error, found?.errCode);
        Assert.Equal(message, found?.errMsg);
    }

    [Fact]
    public void Account_records_are_json_with_the_names_of_their_fields()
    {
        var login = MsgHelper.Deserialize<Response.ApiServerLogin>("""{"userId":4294967296,"server_id":1,"serverId":3,"nickname":"苔"}""")!;
        Assert.Equal((4294967296, 3, "苔"), (login.userId, login.serverId, login.nickname));
        Assert.Equal("""{"account":"苔","password":null}""",
            System.Text.Json.JsonSerializer.Serialize(new Request.ApiAccountLogin { account = "苔" }, MsgHelper.Json));
    }
}
