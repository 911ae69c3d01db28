using Game;
using Newtonsoft.Json.Linq;

namespace GameTests;

/// <summary>A host that only notes what it is asked for.</summary>
sealed class Listener : IHost
{
    public List<JObject> Heard { get; } = [];

    public void Send(string request) => Heard.Add(JObject.Parse(request));
}
