global using System.Threading.Tasks;
global using Brakmoor.Shared.Backend;
global using Brakmoor.Shared.Serialization;
global using GameServerProtocol.Sources.Logger;
