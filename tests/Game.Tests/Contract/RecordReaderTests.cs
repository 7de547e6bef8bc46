using System.Text;
using System.Text.Json;

public class RecordReaderTests
{
    public sealed class Sample
    {
        public int Int;
        public long Long;
        public float Float;
        public bool Bool;
        public string Text = "";
        public DataQuality Quality;
        public int[] Array = [];
        public List<DataQuality> List = [];
        public List<DataAttrSimple> Values = [];
        public DataReward Inner = new(1, 2);
        [JsonText] public string Json = "";
    }

    [Fact]
    public void Every_kind_of_value_comes_through_and_back()
    {
        string text = """
            {"Int":-5,"Long":5000000000,"Float":1.5,"Bool":true,"Text":"苔光+\"x\"","Quality":3,"Array":[1,2],"List":[4,1],
            "Values":[{"attr":101,"val":7}],"Inner":{"type":9,"num":2},"Json":"{\"Damage\":3}"}
            """.ReplaceLineEndings("");
        var sample = RecordReader.Read<Sample>(text);
        Assert.Equal((-5, 5000000000, 1.5f, true, "苔光+\"x\""), (sample.Int, sample.Long, sample.Float, sample.Bool, sample.Text));
        Assert.Equal((DataQuality.Purple, 9, 2), (sample.Quality, sample.Inner.type, sample.Inner.num));
        Assert.Equal([1, 2], sample.Array);
        Assert.Equal([DataQuality.Orange, DataQuality.White], sample.List);
        Assert.Equal((DataAttributeType.AttackPecent, 7), (sample.Values[0].attr, sample.Values[0].val));
        Assert.Equal(3, RecordReader.Read<DataBuffBurn>(sample.Json).Damage);

        Assert.Equal(text, RecordWriter.Write(sample));
    }

    [Fact]
    public void Absent_and_unknown_members_do_no_harm()
    {
        var sample = RecordReader.Read<Sample>("""{"New":{"a":[1]},"Text":null,"int":4}""");
        Assert.Equal((0, "", 0, 1), (sample.Int, sample.Text, sample.List.Count, sample.Inner.type));
    }

    [Theory]
    [InlineData("""{"New":1}""", "Sample has no member 'New'")]
    [InlineData("""{"Text":null}""", "Text: Null where String belongs")]
    [InlineData("""{"Int":1.5}""", "Int: Number where Int32 belongs")]
    [InlineData("""{"Inner":{"num":"3"}}""", "Inner: num: String where Int32 belongs")]
    [InlineData("""[]""", "StartArray where Sample belongs")]
    public void Strict_reading_says_what_is_wrong(string text, string message)
    {
        var error = Assert.ThrowsAny<JsonException>(() => RecordReader.Read<Sample>(Encoding.UTF8.GetBytes(text), isStrict: true));
        Assert.Equal(message, error.Message);
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{"Int":1""")]
    [InlineData("""{"Int":1}}""")]
    public void Broken_texts_are_refused(string text) => Assert.ThrowsAny<JsonException>(() => RecordReader.Read<Sample>(text));

    [Fact]
    public void A_column_of_JSON_may_be_written_as_the_object_itself() => Assert.Equal("""{"Damage":3}""",
        RecordReader.Read<DataBuffItem>("""{"Param": { "Damage": 3, /* of the hit */ } }""").Param);
}
